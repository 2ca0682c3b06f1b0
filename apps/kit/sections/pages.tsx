import { useState } from 'react';
import { ScrollView, Text, View } from 'react-native';

import { theme } from '../../../core/layout';
import { tip } from '../../../core/msg';
import type { Opening } from '../../../core/page';
import { Card } from '../../../zokit/basic/card';
import { Fact } from '../../../zokit/basic/fact';
import { Gradient } from '../../../zokit/basic/gradient';
import { Tabs } from '../../../zokit/basic/tabs';
import { MessageIcon } from '../../../zokit/biz/message-icon';
import { SplitPrice } from '../../../zokit/biz/price';
import { FormInput } from '../../../zokit/form/form';
import { SearchBox } from '../../../zokit/form/search-box';
import { IconRow } from '../../../zokit/list/icon-row';
import { ZoListView } from '../../../zokit/list/list-view';
import { AddBar } from '../../../zokit/page/add-bar';
import { BarSum, BottomBar } from '../../../zokit/page/bottom-bar';
import { Busy } from '../../../zokit/page/busy';
import { HeaderAction } from '../../../zokit/page/header-action';
import { LatePart } from '../../../zokit/page/late-part';
import { LoadFailed } from '../../../zokit/page/load-failed';
import { Page } from '../../../zokit/page/page';
import { FormScroll } from '../../../zokit/page/scroll';
import { SearchField } from '../../../zokit/page/search-field';
import { SearchHeader } from '../../../zokit/page/search-header';
import { SearchHistory } from '../../../zokit/page/search-history';
import { FullSamples, Sample } from '../sample';

/**
 * Passed as a function and not as a promise, so each press starts its own wait. It resolves
 * without a value and never rejects.
 */
const twoSeconds = () => new Promise<void>((resolve) => setTimeout(resolve, 2000));

/**
 * The ids run from 0 to 99, enough rows to make the list scroll under the header.
 */
const rows = Array.from({ length: 100 }, (_, id) => ({ id }));
const renderRow = ({ id }: { id: number }) => (
  <Card>
    <Fact label="付款方式">线上支付</Fact>
    <Fact label="流水号">{id}</Fact>
  </Card>
);

/**
 * The phase is fixed by the caller and retry merely waits, so a page opened as failed is still
 * failed after a retry. That keeps the state on show for as long as it is needed.
 */
const opening = (phase: Opening['phase']): Opening => ({ phase, retry: twoSeconds });

/**
 * Each label doubles as the React key of its input, so no two may be alike. Twelve inputs make the
 * form long enough to need scrolling on a phone.
 */
const fields = ['订货单位', '联系人', '联系电话', '工程名称', '交货地点', '要货时间', '车牌号', '浇筑部位', '浇筑方式', '强度等级', '坍落度', '备注'];

/**
 * Each entry builds a complete Page and must pass close to onLeftMenuPress, which is the way back
 * out of the full-screen sample.
 */
const frames = {
  List: (close: () => void) => (
    <Page title="付款记录" onLeftMenuPress={close}>
      <ZoListView dataSource={rows} renderRow={renderRow} />
    </Page>
  ),
  'Own records': (close: () => void) => (
    <Page
      title="财务邮箱"
      onLeftMenuPress={close}
      renderRight={() => <HeaderAction text="新增" onPress={twoSeconds} />}
      footer={<AddBar hint="最多可添加5条财务邮箱" text="新增财务邮箱" onAdd={twoSeconds} />}
    >
      <IconRow icon="mail-outline" text="caiwu@example.com" />
      <IconRow icon="logo-wechat" color={theme.color.success} text="微信" onPress={() => tip('微信')}>
        <Text style={{ color: theme.color.textThird }}>未绑定</Text>
      </IconRow>
    </Page>
  ),
  // The submit bar goes in as footer, outside FormScroll, so it stays in place while the fields
  // scroll.
  Form: (close: () => void) => (
    <Page title="添加报单" onLeftMenuPress={close} footer={<BottomBar buttons={[{ text: '提交', onClick: twoSeconds }]} />}>
      <FormScroll>
        {fields.map((label) => (
          <FormInput key={label} label={label} placeholder="请输入" />
        ))}
      </FormScroll>
    </Page>
  ),
  // isOnDark and the coloured ground go together: the header's own content and the text given to
  // renderRight need light colours over the gradient. The gradient ends in theme.color.page after
  // 240 units, so it runs out into the page colour instead of stopping at an edge. The long amount
  // tests how the row copes with width.
  Coloured: (close: () => void) => (
    <Page
      title="余额"
      isOnDark
      onLeftMenuPress={close}
      renderRight={() => <Text style={{ color: theme.color.onMain }}>明细</Text>}
      ground={<Gradient colors={[theme.color.main, '#ff9500', theme.color.page]} direction="down" style={{ height: 240 }} />}
    >
      <ScrollView>
        <Card>
          <Fact label="可提现金额" textStyle={{ color: theme.color.price }}>
            ¥99999999.00
          </Fact>
        </Card>
      </ScrollView>
    </Page>
  ),
  // No children are given, because in this phase there is no content yet; the opening alone
  // decides what the page shows.
  Loading: (close: () => void) => <Page title="订单详情" onLeftMenuPress={close} opening={opening('loading')} />,
  Failed: (close: () => void) => <Page title="订单详情" onLeftMenuPress={close} opening={opening('failed')} />,
};

/**
 * The bars differ only in props: the children hold the sum, buttons the actions and icons the
 * small shortcuts. An onClick that returns the promise shows a button at work, one that calls tip
 * shows a plain press, and the disabled button needs no handler. The sum of 99999999 is there to
 * strain the width beside the button.
 */
const Bars = () => (
  <Sample title="BottomBar: one button, two, with a sum, disabled, with icons" wide>
    <BottomBar buttons={[{ text: '新增收货地址', onClick: twoSeconds }]} />
    <BottomBar
      buttons={[
        { text: '返回首页', isSecond: true, onClick: () => tip('返回首页') },
        { text: '查看订单', onClick: () => tip('查看订单') },
      ]}
    />
    <BottomBar buttons={[{ text: '提交订单', onClick: twoSeconds }]}>
      <BarSum label="合计：">
        <SplitPrice price={99999999} />
      </BarSum>
    </BottomBar>
    <BottomBar buttons={[{ text: '下一步', disabled: true }]}>
      <BarSum label="应退金额：" note="应退积分：1200">
        <SplitPrice price={1280.5} />
      </BarSum>
    </BottomBar>
    <BottomBar
      icons={[
        { icon: 'headset-outline', label: '客服', onPress: () => tip('客服') },
        { icon: 'storefront-outline', label: '店铺', onPress: () => tip('店铺') },
        { icon: 'cart-outline', label: '购物车', badge: 12, onPress: () => tip('购物车') },
      ]}
      buttons={[
        { text: '加入购物车', isSecond: true, onClick: twoSeconds },
        { text: '立即采购', onClick: twoSeconds },
      ]}
    />
  </Sample>
);

/**
 * Keys are not positions: there is no '3', so '5' stands in fifth place and belongs to 备品配件.
 * Select by key, never by index.
 */
const lines = [
  { key: '0', label: '全部' },
  { key: '1', label: '商砼业务' },
  { key: '2', label: '建筑材料' },
  { key: '4', label: '设备租赁' },
  { key: '5', label: '备品配件' },
  { key: '6', label: '清洁能源' },
];
/**
 * Here the keys are numbers, which Tabs accepts as well as strings; the selected value must be of
 * the same type as the keys. The count is part of the label, while the badge is a separate field.
 */
const work = [
  { key: 0, label: '待评价 12', badge: 3 },
  { key: 1, label: '服务评价 0' },
  { key: 2, label: '已评价 108' },
];

const TabRows = () => {
  // Shared by the first and the last row of tabs, so choosing in one moves the other. Starting at
  // '5' puts the selection well along the row instead of at its beginning.
  const [line, setLine] = useState('5');
  const [kind, setKind] = useState(0);
  return (
    <Sample title="Tabs: scrolling; sharing the width, with counts and a badge; on a coloured ground" wide>
      <Tabs tabs={lines} selected={line} onSelect={setLine} />
      <Tabs tabs={work} selected={kind} onSelect={setKind} />
      <View style={{ backgroundColor: theme.color.main }}>
        <Tabs isOnDark tabs={lines} selected={line} onSelect={setLine} />
      </View>
    </Sample>
  );
};

const Search = () => {
  // Picking a word from the history writes it here, so it appears in the SearchField of the second
  // header. Submitting then shows whatever the field holds. The first header has a fixed text and
  // takes no part in this.
  const [text, setText] = useState('');
  // The last entry is long on purpose for the layout's sake. Clearing replaces the array with an
  // empty one, and the words return when the component is mounted again.
  const [words, setWords] = useState<readonly string[]>(['P·O 42.5', '螺纹钢', '商砼 C30', 'HRB400E 抗震螺纹钢 直径十六毫米 九米定尺']);
  return (
    <>
      <Sample title="SearchHeader with a SearchBox, and with a SearchField; SearchHistory; MessageIcon" wide>
        <SearchHeader right={<MessageIcon />}>
          <SearchBox queryString="C30 商砼" />
        </SearchHeader>
        <SearchHeader>
          <SearchField value={text} onChange={setText} onSubmit={() => tip(text)} placeholder="输入商品名称或工程名称搜索订单" />
        </SearchHeader>
        <SearchHistory words={words} onPick={setText} onClear={() => setWords([])} />
      </Sample>
    </>
  );
};

/**
 * The three LatePart values stand for three states: a value is there, null has failed, and
 * undefined is still on its way. The last two must not be merged, for instance by a ?? default, or
 * a failure would look like waiting. The child is a function, so it receives the value once there
 * is one. Indexes serve as keys because the array is fixed and never reordered.
 */
export const Pages = () => (
  <>
    <FullSamples title="Page" samples={frames} />
    <Bars />
    <TabRows />
    <Search />
    <Sample title="LoadFailed: in place of a page's content, and as a line" wide>
      <LoadFailed onRetry={twoSeconds} />
      <View style={{ borderTopWidth: 1, borderColor: theme.color.line }}>
        <LoadFailed isLine onRetry={twoSeconds} />
      </View>
    </Sample>
    <Sample title="LatePart: there, failed, on its way; Busy" wide>
      {['12 单', null, undefined].map((value, place) => (
        <LatePart key={place} value={value} height={80} onRetry={twoSeconds}>
          {(text) => <Text style={{ padding: theme.space.lg }}>{text}</Text>}
        </LatePart>
      ))}
      <View style={{ height: 100, backgroundColor: theme.color.fill }}>
        <Busy />
      </View>
    </Sample>
  </>
);
