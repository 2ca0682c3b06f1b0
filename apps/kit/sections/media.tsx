/*
 * Demonstrates pictures, carousels, uploads, video, pickers, web pages, overlays and view capture,
 * one component per group, stacked by Media. Each stateful group keeps its own state, so nothing
 * done in one changes another. The shared parts are constants: addresses built from the configured
 * host, and a few common styles. In most groups a button or callback sets the state, and the
 * component on show is then driven by it through props; going back in a web page is the exception
 * and goes through a ref.
 */
import { useRef, useState, type ReactNode } from 'react';
import { Text, View } from 'react-native';

import { regionOf } from '../../../api/customers/rules';
import { config } from '../../../core/config';
import { screenWidth, theme } from '../../../core/layout';
import { tip } from '../../../core/msg';
import { AreaPicker } from '../../../zokit/form/area/area-picker';
import { AreaRow } from '../../../zokit/form/area/area-row';
import { BusinessEmployeeNumPicker, BusinessIndustryPicker, FindBusiness, PhysiquePicker } from '../../../zokit/form/business-profile';
import { Submit } from '../../../zokit/basic/button';
import { captureView, savePicture } from '../../../zokit/media/capture';
import { Carousel } from '../../../zokit/media/carousel';
import { FormSelect } from '../../../zokit/form/form';
import { HoverNavMenuBox } from '../../../zokit/overlay/hover-menu';
import { HtmlView } from '../../../zokit/web/html-view';
import { ZOImage } from '../../../zokit/media/image';
import { ZOImgPreview } from '../../../zokit/media/image-preview';
import { PopupAdModal } from '../../../zokit/overlay/popup-ad';
import { ZoUpload } from '../../../zokit/form/upload';
import { VexorWebview } from '../../../zokit/web/vexor-web-view';
import { ZOVideo } from '../../../zokit/media/video';
import { WebView, type WebViewHandle } from '../../../zokit/web/web-view';
import { Sample } from '../sample';

/**
 * The pictures and the video lie beside the /bff path, not under it, so a final /bff is cut off.
 * The pattern is anchored at the end: a host without that ending, or with a slash after it, passes
 * through unchanged.
 */
const shop = config.BFF_HOST.replace(/\/bff$/, '');
const picture = (name: string) => `${shop}/pic/${name}.png`;
/**
 * map also passes an index and the array, which picture ignores as it takes one parameter.
 * 'banner-mixer-0' becomes the shop's address followed by /pic/banner-mixer-0.png.
 */
const banners = ['banner-mixer-0', 'banner-rebar-1', 'banner-solar-2'].map(picture);
const news = ['海螺水泥 采购了 200 吨水泥', '中建三局 采购了 C30 商砼', '城投建材 采购了 80 吨螺纹钢'];

const Row = ({ children }: { children: ReactNode }) => (
  <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: theme.space.sm }}>{children}</View>
);

/**
 * Spread this to vary it, with the overrides after the spread so that they win. The cover sample
 * sets a radius of 30, half of the 60 sides, which turns the square into a circle.
 */
const square = { width: 60, height: 60, borderRadius: theme.radius.sm };

const Pictures = () => {
  // The preview is mounted only while this is true, so it starts afresh at each opening.
  // changeAnnexMask is its way out and must reset the flag.
  const [preview, setPreview] = useState(false);
  return (
    <Sample title="ZOImage: normal, zoom, none, broken, cover; ZOImgPreview">
      <Row>
        <ZOImage src={picture('cement-0')} style={square} />
        <ZOImage src={picture('mixer-1')} style={square} zoom alt="搅拌车" />
        <ZOImage style={square} />
        <ZOImage src="data:image/png;base64,broken" style={square} />
        <ZOImage src={banners[0]} style={{ ...square, borderRadius: 30 }} resizeMode="cover" />
      </Row>
      <Submit text="全部图片" onClick={() => setPreview(true)} />
      {preview ? <ZOImgPreview data={banners} changeAnnexMask={() => setPreview(false)} /> : null}
    </Sample>
  );
};

const Carousels = () => {
  // Belongs to the third carousel alone. It goes in as index and is updated by onSnap, and
  // renderItem compares it with place to colour the chosen name, so a snap has to reach this state
  // for the highlight to move.
  const [index, setIndex] = useState(0);
  // The divisor 3.8 in the last carousel makes 3.8 names fit in this width, leaving part of a name
  // in sight. With a width of 380, itemSize would be 100.
  const width = screenWidth - 4 * theme.space.md;
  return (
    <Sample title={`Carousel: loop and autoplay; ticker; neighbours in sight (${index})`}>
      <Carousel
        data={banners}
        loop
        autoplay
        dots
        renderItem={(uri) => <ZOImage src={uri} style={{ width, height: 140 }} resizeMode="cover" zoom />}
        style={{ height: 140, borderRadius: theme.radius.md }}
      />
      <Carousel
        data={news}
        loop
        autoplay
        vertical
        fades
        renderItem={(text) => <Text style={{ lineHeight: 42, fontSize: theme.font.md, color: theme.color.text }}>{text}</Text>}
        style={{ height: 42 }}
      />
      <Carousel
        data={['普通', '白银', '黄金', '铂金', '钻石']}
        index={index}
        onSnap={setIndex}
        itemSize={width / 3.8}
        renderItem={(name, place) => (
          <Text style={{ lineHeight: 60, textAlign: 'center', color: place === index ? theme.color.main : theme.color.textThird }}>
            {name}
          </Text>
        )}
        style={{ height: 60 }}
      />
    </Sample>
  );
};

const Uploads = () => {
  const [stored, setStored] = useState<readonly string[]>([]);
  // Locks the submit button during an upload. beforeUpload sets it, and both outcomes must clear
  // it: success through add, failure through onFail. Without the reset in onFail, one failed
  // upload would leave the form locked.
  const [busy, setBusy] = useState(false);
  const add = (address: string) => {
    setStored([...stored, address]);
    setBusy(false);
  };
  // Spread into both upload controls, so the square and the line form report to the same list of
  // pictures and the same busy flag.
  const upload = { beforeUpload: () => setBusy(true), onChange: add, onFail: () => setBusy(false) };
  return (
    <Sample title="ZoUpload: square and line; the form's button waits for it">
      <Row>
        {stored.map((address) => (
          <ZOImage key={address} src={address} style={{ ...square, width: 82, height: 82 }} zoom />
        ))}
        <ZoUpload {...upload} />
        <ZoUpload {...upload} customStyle />
      </Row>
      <Submit text="提交" disabled={busy} />
    </Sample>
  );
};

/**
 * The player stays mounted when closed: the box shrinks to height 0 while visible turns false and
 * paused turns true. All three derive from the one state, so they change together. closeVideo lets
 * the player close itself and brings the button's text back in step.
 */
const Video = ({ title, source }: { title: string; source: string }) => {
  const [state, setState] = useState<'closed' | 'playing'>('closed');
  return (
    <Sample title={title}>
      <Submit text={state === 'closed' ? '播放视频' : '收起视频'} onClick={() => setState(state === 'closed' ? 'playing' : 'closed')} />
      <View style={{ height: state === 'closed' ? 0 : 220 }}>
        <ZOVideo source={source} visible={state !== 'closed'} paused={state === 'closed'} closeVideo={() => setState('closed')} />
      </View>
    </Sample>
  );
};

/**
 * Each picker wraps the row that opens it, and the row shows the current choice as its
 * placeholder. The three business pickers report an array, of which the first element is kept; an
 * empty array yields undefined, and the row falls back to its prompt. The service area keeps the
 * whole array and joins it with slashes, so ['苏州', 3] reads 苏州/3.
 */
const Pickers = () => {
  const [area, setArea] = useState<readonly (string | number)[]>([]);
  const [service, setService] = useState<readonly (string | number)[]>([]);
  const [nature, setNature] = useState<number>();
  const [industry, setIndustry] = useState<number>();
  const [staff, setStaff] = useState<number>();
  return (
    <Sample title="AreaRow, AreaPicker, business pickers; normal and disabled" wide>
      <AreaRow region={regionOf(area)} onChange={setArea} />
      <AreaPicker filterFlag value={service} onChange={setService}>
        <FormSelect label="服务区域" placeholder={service.length ? service.join('/') : '全部'} />
      </AreaPicker>
      <PhysiquePicker title="公司性质" value={nature} onChange={([value]) => setNature(value)}>
        <FormSelect label="公司性质" placeholder={FindBusiness.findBusinessNatureName(nature) || '请选择公司性质'} />
      </PhysiquePicker>
      <BusinessIndustryPicker title="公司行业" value={industry} onChange={([value]) => setIndustry(value)}>
        <FormSelect label="公司行业" placeholder={FindBusiness.findBusinessIndustryName(industry) || '请选择公司行业'} />
      </BusinessIndustryPicker>
      <BusinessEmployeeNumPicker title="公司人数" value={staff} onChange={([value]) => setStaff(value)}>
        <FormSelect label="公司人数" placeholder={FindBusiness.findBusinessEmployeeNumValue(staff) || '请选择公司人数'} />
      </BusinessEmployeeNumPicker>
      <BusinessEmployeeNumPicker disabled onChange={([value]) => setStaff(value)}>
        <FormSelect label="公司人数" placeholder="不可修改" />
      </BusinessEmployeeNumPicker>
    </Sample>
  );
};

/**
 * Filled in once, when the module loads, so banners has to be declared above it.
 */
const description = `
  <h3>C30 商品混凝土</h3><p>坍落度 180±20mm，适用于梁、板、柱浇筑。</p>
  <img src="${banners[0]}">
  <table border="1" cellspacing="0"><tr><td>强度</td><td>C30</td></tr><tr><td>容重</td><td>2400 kg/m³</td></tr></table>`;

const frame = { height: 220, borderWidth: 1, borderColor: theme.color.line };

const WebPages = () => {
  // Going back is a command and not a state, hence the ref. It is null until the WebView is
  // mounted, which the optional call allows for; the button also waits until onCanGoBack has
  // reported true.
  const page = useRef<WebViewHandle>(null);
  const [canGoBack, setCanGoBack] = useState(false);
  // Messages are turned into text before they are kept, because Text cannot render a plain object.
  // An object without its own toString shows as [object Object].
  const [heard, setHeard] = useState('');
  return (
    <Sample title="HtmlView; VexorWebview; WebView">
      <HtmlView html={description} />
      <View style={frame}>
        <VexorWebview source={`${config.VEXOR_HOST}/article/kit`} />
      </View>
      <View style={frame}>
        <WebView
          ref={page}
          source={`${config.VEXOR_HOST}/article/second`}
          onCanGoBack={setCanGoBack}
          onMessage={(data) => setHeard(String(data))}
        />
      </View>
      <Text style={{ fontSize: theme.font.sm, color: theme.color.textSecond }}>{heard || '网页还没有发来消息'}</Text>
      <Submit text="网页后退" disabled={!canGoBack} onClick={() => page.current?.goBack()} />
    </Sample>
  );
};

const Overlays = () => {
  const [popup, setPopup] = useState(false);
  const [menu, setMenu] = useState(false);
  // The link travels as a JSON string inside the menu entry, so it has to be serialised here and
  // not passed as an object.
  const cart = JSON.stringify({ linkKey: 'userpageList', info: { key: 'cart' } });
  const entries = [
    { title: '购物车', imgSrc: picture('logo-0'), linkInfoPage: cart },
    { title: '没有去处', imgSrc: picture('logo-1'), linkInfoPage: '' },
  ];
  // The box is 480 high while either overlay is open and 0 otherwise, with overflow hidden so that
  // nothing shows when it is closed. The popup stays mounted and follows isModalFlag, whereas the
  // menu is mounted on demand and reports its new visibility straight to setMenu.
  return (
    <Sample title="PopupAdModal, HoverNavMenuBox">
      <Row>
        <Submit text="弹出广告" onClick={() => setPopup(true)} />
        <Submit text="导航菜单" onClick={() => setMenu(true)} />
      </Row>
      <View style={{ height: popup || menu ? 480 : 0, overflow: 'hidden' }}>
        <PopupAdModal isModalFlag={popup} imgUrl={banners[1]} handleClose={() => setPopup(false)} />
        {menu ? <HoverNavMenuBox menuList={entries} changeShow={setMenu} style={{ right: 4 * theme.space.md }} /> : null}
      </View>
    </Sample>
  );
};

const Capture = () => {
  const poster = useRef<View>(null);
  // Holds bare base64 without a prefix, which is why the image below adds the data:image/jpeg part
  // itself. The save button stays disabled until something has been drawn.
  const [drawn, setDrawn] = useState('');
  // Takes the ref itself, so the poster must be mounted by then. If the capture rejects, setDrawn
  // is not reached and the previous picture stays.
  const draw = async () => setDrawn(await captureView(poster));
  // The success message waits for savePicture, so a rejected save does not announce success.
  const save = async () => {
    await savePicture(drawn);
    tip('保存成功');
  };
  return (
    <Sample title="captureView, savePicture">
      <View ref={poster} style={{ padding: theme.space.md, gap: theme.space.sm, backgroundColor: theme.color.mainLight }}>
        <ZOImage src={picture('cement-2')} style={{ width: 100, height: 100 }} />
        <Text style={{ color: theme.color.price, fontSize: theme.font.xl }}>￥380.00</Text>
      </View>
      <Row>
        <Submit text="生成图片" onClick={draw} />
        <Submit text="保存到相册" disabled={!drawn} onClick={save} />
      </Row>
      {drawn ? <ZOImage src={`data:image/jpeg;base64,${drawn}`} style={{ width: 260, height: 130 }} alt="生成的图片" /> : null}
    </Sample>
  );
};

/**
 * The two Video instances hold separate state; the second gets data that is not a video, to show
 * how the player takes a failure.
 */
export const Media = () => (
  <>
    <Pictures />
    <Carousels />
    <Uploads />
    <Video title="ZOVideo" source={`${shop}/video/goods.mp4`} />
    <Video title="ZOVideo: a file that cannot be played" source="data:video/mp4;base64,broken" />
    <Pickers />
    <WebPages />
    <Overlays />
    <Capture />
  </>
);
