/*
 * Puts the order components together into three full pages, a list, a detail page and a
 * confirmation page, all fed from one invented order. The list copies that order under new ids,
 * the detail page hands it to each part, and the confirmation page reshapes its lines through
 * part. Buttons answer with a tip instead of calling a server. FullSamples supplies the close
 * callback, which each page passes to its left menu button.
 */
import { useState } from 'react';
import { ScrollView } from 'react-native';

import type { TradeConfirmItem } from '../../../api/orders/answers';
import type { TradeItem, TradeVO } from '../../../api/orders/records';
import { config } from '../../../core/config';
import { theme } from '../../../core/layout';
import { tip } from '../../../core/msg';
import { Card } from '../../../zokit/basic/card';
import { Fact } from '../../../zokit/basic/fact';
import { Tabs } from '../../../zokit/basic/tabs';
import { Tag } from '../../../zokit/basic/tag';
import { AddressCard, ChosenAddress } from '../../../zokit/biz/address-card';
import { BusinessTag } from '../../../zokit/biz/business-tag';
import { GoodsLine } from '../../../zokit/biz/goods-line';
import { SplitPrice } from '../../../zokit/biz/price';
import { BuyerRemark } from '../../../zokit/checkout/buyer-remark';
import { PointsBox } from '../../../zokit/checkout/points-box';
import { StoreGoods } from '../../../zokit/checkout/store-goods';
import { FormSelect } from '../../../zokit/form/form';
import { ZoListView } from '../../../zokit/list/list-view';
import { InvoiceRow, OrderAmounts, OrderRemarks, OrderStateCard, OrderStoreCard, PayRecordRow, ShipRecordRow } from '../../../zokit/orders/detail-parts';
import { FewLines, OrderCard, OrderNote } from '../../../zokit/orders/order-card';
import { BarSum, BottomBar } from '../../../zokit/page/bottom-bar';
import { Page } from '../../../zokit/page/page';
import { SearchRow } from '../../../zokit/page/search-field';
import { FullSamples } from '../sample';

/**
 * origin keeps just the scheme, host and port, so whatever path the configured host has is dropped
 * before /pic is added.
 */
const picture = (name: string) => `${new URL(config.BFF_HOST).origin}/pic/${name}.png`;

/**
 * The skuId values a, b and c must stay distinct, since the detail page uses them as React keys.
 * The long name leaves room to see how a line copes with overflowing text.
 */
const cement: TradeItem = { skuId: 'a', skuName: 'P·O 42.5 普通硅酸盐水泥 袋装 抗压强度高 适合梁板柱浇筑', specDetails: '50kg', pic: picture('cement-3'), num: 2000, unit: '袋', levelPrice: 24.5 };
const steel: TradeItem = { skuId: 'b', skuName: 'HRB400E 抗震螺纹钢', specDetails: '16mm 9米定尺', pic: picture('rebar-1'), num: 12, unit: '吨', levelPrice: 3980 };
/**
 * Serves as the gift, priced at 0, so it does not affect the sums below.
 */
const paint: TradeItem = { skuId: 'c', skuName: '外墙乳胶漆 试用装', specDetails: '1L', pic: picture('paint-2'), num: 2, unit: '桶', levelPrice: 0 };

/**
 * The amounts are typed in by hand but agree with the lines: 2000 × 24.5 is 49000 and 12 × 3980 is
 * 47760, together the goodsPrice of 96760. Less 3 for points and with no delivery charge, that
 * leaves the totalPrice of 96757. Change a quantity or price above and these need changing too.
 * encloses is a single string with the picture addresses joined by commas.
 */
const order: TradeVO = {
  id: 'O202701010001',
  tradeState: { flowState: 'AUDIT', payState: 'NOT_PAID', deliverStatus: 'NOT_YET_SHIPPED', createTime: '2027-01-01T08:30:00' },
  supplier: { storeId: 1, storeName: '苏州恒信建材旗舰店', supplierType: 2 },
  consignee: { name: '周建国', phone: '13800000001', detailAddress: '江苏省苏州市姑苏区人民路120号' },
  tradeItems: [cement, steel],
  gifts: [paint],
  tradePrice: { totalPrice: 96757, goodsPrice: 96760, deliveryPrice: 0, pointsPrice: 3 },
  invoice: { type: 0 },
  encloses: ['banner-mixer-0', 'banner-rebar-1'].map(picture).join(','),
};

/**
 * Counting from 10 keeps the suffix at two digits, so the ids run evenly from O202701010010 to
 * O202701010039. The copies are shallow: all 30 share the same supplier, lines and prices, so none
 * of these may be mutated.
 */
const orders = Array.from({ length: 30 }, (_, place) => ({ ...order, id: `O2027010100${10 + place}` }));

/**
 * The defaults let the lines be spread even when an order leaves them undefined; null would not be
 * covered. Gifts follow the bought goods. mainAction has to repeat one of the texts in actions,
 * and onAction is tip itself, so what the card reports is what appears.
 */
const renderOrder = ({ id, tradeItems = [], gifts = [], supplier, tradePrice }: TradeVO) => (
  <OrderCard
    tag={<BusinessTag type={supplier?.supplierType} />}
    title={id}
    state="待支付"
    onOpen={() => tip('订单详情')}
    left={<SplitPrice price={tradePrice?.totalPrice} />}
    actions={['去付款', '取消订单']}
    mainAction="去付款"
    onAction={tip}
  >
    <OrderNote label="工程名称：">滨河新区一期安置房项目 3 号楼主体结构及地下室</OrderNote>
    <FewLines lines={[...tradeItems, ...gifts]} />
  </OrderCard>
);

/**
 * The position becomes the key, 0 to 5, which is why the selected tab in OrderList starts as the
 * number 0.
 */
const tabs = ['全部', '商砼业务', '建筑材料', '设备租赁', '备品配件', '清洁能源'].map((label, key) => ({ key, label }));

/**
 * The tab and the search words drive their own controls only; the list below receives the same 30
 * orders throughout.
 */
const OrderList = ({ close }: { close: () => void }) => {
  const [tab, setTab] = useState(0);
  const [words, setWords] = useState('');
  return (
    <Page title="我的订单" onLeftMenuPress={close}>
      <SearchRow value={words} onChange={setWords} placeholder="输入商品名称或工程名称搜索订单" />
      <Tabs tabs={tabs} selected={tab} onSelect={setTab} />
      <ZoListView dataSource={orders} renderRow={renderOrder} />
    </Page>
  );
};

/**
 * Keeps no state: everything comes from the shared order. The footer is passed to Page and not
 * placed in the ScrollView, so the buttons do not scroll away with the content. The gift is
 * written out separately after the mapped lines and, unlike them, has no price.
 */
const OrderDetail = ({ close }: { close: () => void }) => (
  <Page
    title="订单详情"
    onLeftMenuPress={close}
    footer={
      <BottomBar
        buttons={[
          { text: '去付款', onClick: () => tip('去付款') },
          { text: '取消订单', isSecond: true, onClick: () => tip('取消订单') },
        ]}
      />
    }
  >
    <ScrollView contentContainerStyle={{ paddingBottom: theme.space.md }}>
      <OrderStateCard order={order} numberNote={<Fact label="工程名称">滨河新区一期安置房项目 3 号楼主体结构及地下室</Fact>}>
        <Fact label="结算方式">先结</Fact>
      </OrderStateCard>
      <AddressCard address={order.consignee?.detailAddress} name={order.consignee?.name} phone={order.consignee?.phone} />
      <OrderStoreCard order={order}>
        {order.tradeItems?.map((line) => (
          <GoodsLine
            key={line.skuId}
            picture={line.pic}
            name={line.skuName}
            spec={line.specDetails}
            price={<SplitPrice price={line.levelPrice} />}
            num={line.num}
          />
        ))}
        <GoodsLine picture={paint.pic} tag={<Tag text="赠品" color={theme.color.info} />} name={paint.skuName} spec={paint.specDetails} num={paint.num} />
        <PayRecordRow order={order} />
        <ShipRecordRow order={order} />
        <InvoiceRow order={order} />
      </OrderStoreCard>
      <OrderRemarks order={order} />
      <OrderAmounts order={order} withPoints>
        <Fact label="预计可赚">¥12.00</Fact>
      </OrderAmounts>
    </ScrollView>
  </Page>
);

/**
 * Turns order lines into the shape the checkout expects, copying levelPrice into price. The
 * assertion on supplier holds because the order above sets one. The goodsPrice is fixed at the sum
 * of cement and steel and is not computed from the lines passed in.
 */
const part = (lines: TradeItem[]): TradeConfirmItem => ({
  supplier: order.supplier!,
  tradeItems: lines.map((line) => ({ ...line, price: line.levelPrice })),
  gifts: [paint],
  tradePrice: { goodsPrice: 96760 },
});

const OrderConfirm = ({ close }: { close: () => void }) => {
  const [remark, setRemark] = useState('');
  const [paysByPoints, setPaysByPoints] = useState(true);
  // Kept as typed, so that the field can show unfinished input, and converted only for used:
  // '1200' becomes 1200, while text that is no number becomes NaN. The second PointsBox gets
  // constants and does not follow this state.
  const [typed, setTyped] = useState('');
  return (
    <Page
      title="确认订单"
      onLeftMenuPress={close}
      footer={
        <BottomBar buttons={[{ text: '提交订单', onClick: () => tip('提交订单') }]}>
          <BarSum label="合计：">
            <SplitPrice price={96760} />
          </BarSum>
        </BottomBar>
      }
    >
      <ScrollView>
        <ChosenAddress onPress={() => tip('新增地址')} />
        <Card>
          <StoreGoods store={part([cement, steel])} onPress={() => tip('商品清单')} />
          <FormSelect label="发票信息" placeholder="不需要发票" />
          <BuyerRemark value={remark} onChange={setRemark} />
        </Card>
        <Card>
          <StoreGoods isOneOfMany store={part([cement, steel, paint, cement])} onPress={() => tip('商品清单')} />
        </Card>
        <Card>
          <PointsBox held={5000} most={3000} isOn={paysByPoints} typed={typed} used={Number(typed)} onSwitch={setPaysByPoints} onType={setTyped} />
        </Card>
        <Card>
          <PointsBox held={500} most={300} lacks={1000} isOn={false} typed="" used={0} onSwitch={setPaysByPoints} onType={setTyped} />
        </Card>
      </ScrollView>
    </Page>
  );
};

/** How the parts of a page come together. */
export const OrderPages = () => (
  <FullSamples
    title="Order pages"
    samples={{
      // The keys name the samples; each function receives close when its page is built, so the
      // pages need no knowledge of what opened them.
      List: (close) => <OrderList close={close} />,
      Detail: (close) => <OrderDetail close={close} />,
      Confirmation: (close) => <OrderConfirm close={close} />,
    }}
  />
);
