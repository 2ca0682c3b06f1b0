/*
 * Shows an order line either as a form to evaluate it or as the evaluation already made. The page
 * chooses by `queryType`: 2 shows the made evaluation, the other values the form, unless
 * evaluations are switched off. The components keep no state of their own: they read their part
 * with `usePage` and write single fields by path through `commonChange`. `save` is then called
 * without arguments, so what the buyer entered has to be in that shared state by then. `Stars`,
 * `Service` and `Line` serve both the form and the finished view.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import type { StoreEvaluateVO } from '../../../api/evaluations/records';
import { theme } from '../../../core/layout';
import type { PageParams } from '../../../core/pages';
import { formatDay } from '../../../core/util';
import { Card } from '../../../zokit/basic/card';
import { Rating } from '../../../zokit/basic/rating';
import { Touch } from '../../../zokit/basic/touch';
import { useEvaluationsOff } from '../../../zokit/biz/switched-off';
import { GoodsLine } from '../../../zokit/biz/goods-line';
import { Attachments } from '../../../zokit/form/attachments';
import { CheckMark } from '../../../zokit/form/check';
import { TextArea } from '../../../zokit/form/text-area';
import { PictureRow } from '../../../zokit/media/picture-row';
import { ZOImage } from '../../../zokit/media/image';
import { BottomBar } from '../../../zokit/page/bottom-bar';
import { Notice } from '../../../zokit/page/notice';
import { Page } from '../../../zokit/page/page';
import { FormScroll } from '../../../zokit/page/scroll';
import { page, useActions, useOpening, usePage } from './actions';

interface StarsProps {
  label: string;
  score?: number | null;
  /** Without it the score is only shown. */
  onScore?: (score: number) => void;
}

/**
 * Works as input and as display. Without `onScore` the rating is disabled and its stars shrink
 * from 24 to 16; a score that is null or missing is drawn as 0 stars.
 */
const Stars = ({ label, score, onScore }: StarsProps) => (
  <View role="group" aria-label={label} style={styles.stars}>
    <Text style={styles.label}>{label}</Text>
    <Rating rating={score ?? 0} disabled={!onScore} selectedStar={onScore} starSize={onScore ? 24 : 16} style={{ alignSelf: 'center' }} />
  </View>
);

/**
 * The first entry of each pair is the field name in the scores, the second its label. `as const`
 * keeps the names literal, so the types below follow this table and a new pair also widens the
 * names a caller must handle.
 */
const services = [
  ['goodsScore', '商品质量'],
  ['serverScore', '服务态度'],
  ['logisticsScore', '发货速度'],
] as const;

interface ServiceProps {
  /**
   * Partial and nullable, so that scores not given yet fit as well as those of a made evaluation.
   */
  scores: Partial<Record<(typeof services)[number][0], number | null>>;
  onScore?: (name: (typeof services)[number][0], score: number) => void;
}

/** The store of the order, and how its service was. */
const Service = ({ scores, onScore }: ServiceProps) => {
  // The store is taken from the order line in both uses; only the scores come from the caller.
  // Without a store the heading and the ratings still show.
  const store = usePage(({ main }) => main.baseInfo.storeVO);
  return (
    <Card style={styles.card}>
      <Text role="heading" aria-level={2} style={styles.heading}>
        店铺服务评价
      </Text>
      <View style={styles.store}>
        <ZOImage src={store?.storeLogo} width={40} height={40} style={styles.logo} />
        <Text numberOfLines={1} style={styles.label}>
          {store?.storeName}
        </Text>
      </View>
      {services.map(([name, label]) => (
        <Stars key={name} label={label} score={scores[name]} onScore={onScore && ((score) => onScore(name, score))} />
      ))}
    </Card>
  );
};

/**
 * Head of the goods for both views. Picture and name come from the order line, while `spec` and
 * `buyTime` are handed in, because the form takes them from the order line and the finished view
 * from the evaluation. Without a `buyTime` the label stands with no date after it.
 */
const Line = ({ spec, buyTime, children }: { spec?: string; buyTime?: string; children: ReactNode }) => {
  const goods = usePage(({ main }) => main.baseInfo.tradeVO);
  return (
    <Card>
      <GoodsLine picture={goods?.pic} name={goods?.skuName} spec={spec} count={`购买时间:${buyTime ? formatDay(buyTime) : ''}`} />
      <View style={styles.fields}>{children}</View>
    </Card>
  );
};

/**
 * Every edit is written to the request at once. Pictures are added and removed by functions that
 * change the list in place; `void` makes them return undefined instead of the new length or the
 * removed entries. While the attachments are busy, `main.isUploading` is set, and `Form` reads
 * that to lock its button.
 */
const GoodsForm = () => {
  const { goods, pictures, baseInfo } = usePage(({ main }) => ({
    goods: main.evaluateAddRequest.goodsEvaluateAddRequest,
    pictures: main.evaluateAddRequest.goodsEvaluateImageAddRequest,
    baseInfo: main.baseInfo,
  }));
  const { commonChange } = useActions();
  return (
    <Line spec={baseInfo.tradeVO?.specDetails} buyTime={baseInfo.createTime}>
      <Stars
        label="商品评分"
        score={goods.evaluateScore}
        onScore={(score) => commonChange('main.evaluateAddRequest.goodsEvaluateAddRequest.evaluateScore', score)}
      />
      <TextArea
        value={goods.evaluateContent}
        maxLength={500}
        placeholder="分享心得体验，给大家多点参考吧"
        onChange={(text) => commonChange('main.evaluateAddRequest.goodsEvaluateAddRequest.evaluateContent', text)}
      />
      <Text style={styles.label}>晒单</Text>
      <Attachments
        pictures={pictures.map(({ artworkUrl }) => artworkUrl)}
        most={9}
        onAdd={(artworkUrl) => commonChange('main.evaluateAddRequest.goodsEvaluateImageAddRequest', (all) => void all.push({ imageName: 'imgName', artworkUrl }))}
        onRemove={(place) => commonChange('main.evaluateAddRequest.goodsEvaluateImageAddRequest', (all) => void all.splice(place, 1))}
        onBusy={(isBusy) => commonChange('main.isUploading', isBusy)}
      />
      <Text style={styles.hint}>仅支持jpg、jpeg、png、gif文件，最多上传9张，大小不超过5M</Text>
    </Line>
  );
};

/**
 * The score's name completes the path: four stars for 发货速度 write 4 to the field `logisticsScore`
 * of the store's request.
 */
const ServiceForm = () => {
  const scores = usePage(({ main }) => main.evaluateAddRequest.storeEvaluateAddRequestList);
  const { commonChange } = useActions();
  return <Service scores={scores} onScore={(name, score) => commonChange(`main.evaluateAddRequest.storeEvaluateAddRequestList.${name}`, score)} />;
};

const Anonymity = () => {
  // Just 1 counts as ticked. A value that was not set yet reads as unticked, so the first press
  // writes 1 and the next one 0.
  const isAnonymous = usePage(({ main }) => main.evaluateAddRequest.goodsEvaluateAddRequest.isAnonymous) === 1;
  const { commonChange } = useActions();
  const toggle = () => commonChange('main.evaluateAddRequest.goodsEvaluateAddRequest.isAnonymous', isAnonymous ? 0 : 1);
  return (
    <Touch role="checkbox" aria-checked={isAnonymous} onPress={toggle} style={styles.anonymity}>
      <CheckMark checked={isAnonymous} size={20} />
      <Text style={styles.label}>匿名评价</Text>
    </Touch>
  );
};

/**
 * Decides which parts are asked for. `queryType` 0 with `storeTobe` 0 gives goods and service,
 * `queryType` 0 with `storeTobe` 1 the goods alone, and `queryType` 1 the service whatever
 * `storeTobe` is. The anonymity tick belongs to all of them.
 */
const Form = () => {
  // `isUploading` disables the submit button, so the form can't be sent while a picture is still
  // on its way.
  const { queryType, hasStore, isUploading } = usePage(({ main }) => ({
    queryType: main.queryType,
    hasStore: main.baseInfo.storeTobe === 0,
    isUploading: main.isUploading,
  }));
  const { save } = useActions();
  return (
    <FormScroll footer={<BottomBar buttons={[{ text: '提交', disabled: isUploading, onClick: save }]} />}>
      {queryType === 0 ? <GoodsForm /> : null}
      {queryType === 1 || hasStore ? <ServiceForm /> : null}
      <Anonymity />
    </FormScroll>
  );
};

/**
 * The finished view, without any callbacks, so its ratings can't be changed. Text, pictures and
 * the note on anonymity each appear only if the evaluation has them.
 */
const Made = () => {
  const { baseInfo, evaluateDetail } = usePage(({ main }) => main);
  // The default stands in for a missing picture list, so that its length can be read below.
  const { goodsEvaluateVO: goods, goodsEvaluateImageVOS: pictures = [], storeEvaluateVO } = evaluateDetail;
  // Counterpart to the form: `storeTobe` 0 makes the form ask for the service, 1 lets this view
  // show the scores. With any other value the service card is left out.
  const service: StoreEvaluateVO | null | undefined = baseInfo.storeTobe === 1 ? storeEvaluateVO : null;
  return (
    <ScrollView contentContainerStyle={{ paddingBottom: theme.space.md }}>
      <Line spec={goods?.specDetails} buyTime={goods?.buyTime}>
        <Stars label="商品评分" score={goods?.evaluateScore} />
        {goods?.evaluateContent ? <Text style={styles.text}>{goods.evaluateContent}</Text> : null}
        {pictures.length ? <PictureRow pictures={pictures.map(({ artworkUrl }) => artworkUrl)} size={72} /> : null}
        {goods?.isAnonymous === 1 ? <Text style={styles.hint}>匿名提交</Text> : null}
      </Line>
      {service ? <Service scores={service} /> : null}
    </ScrollView>
  );
};

/** Evaluates the goods of an order and the service of its store, or shows how they were evaluated. */
export default page(
  () => {
    // Both values are needed for the title: only `queryType` 1 together with `storeTobe` 0 is
    // headed 服务评价, every other combination 评价晒单.
    const { queryType, storeTobe } = usePage(({ main }) => ({ queryType: main.queryType, storeTobe: main.baseInfo.storeTobe }));
    const isOff = useEvaluationsOff();
    // The switch replaces the form alone. An evaluation that was already made stays readable, as
    // `queryType` 2 passes this by.
    const form = isOff ? <Notice icon="chatbox-ellipses-outline" text="商城暂未开放评价" /> : <Form />;
    return (
      <Page title={queryType === 1 && storeTobe === 0 ? '服务评价' : '评价晒单'} opening={useOpening()}>
        {queryType === 2 ? <Made /> : form}
      </Page>
    );
  },
  ({ load }, params: Partial<PageParams['EvaluateSubmit']>) => load(params),
);

/**
 * In `anonymity`, `alignSelf: 'flex-start'` keeps the area that reacts to a press as wide as its
 * content instead of the whole row.
 */
const styles = StyleSheet.create({
  fields: { gap: theme.space.md, paddingHorizontal: theme.space.lg, paddingBottom: theme.space.lg },
  card: { gap: theme.space.xs, padding: theme.space.lg },
  heading: { fontSize: theme.font.md, fontWeight: '600', color: theme.color.text },
  store: { flexDirection: 'row', alignItems: 'center', gap: theme.space.md, paddingVertical: theme.space.sm },
  logo: { borderRadius: theme.radius.sm },
  stars: { flexDirection: 'row', alignItems: 'center', gap: theme.space.lg, minHeight: 32 },
  label: { fontSize: theme.font.md, color: theme.color.text },
  text: { fontSize: theme.font.md, lineHeight: 21, color: theme.color.text },
  hint: { fontSize: theme.font.xs, lineHeight: 16, color: theme.color.textThird },
  anonymity: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: theme.space.sm, minHeight: theme.touch, margin: theme.space.md, marginBottom: theme.space.lg },
});
