import { StyleSheet } from 'react-native';

import { theme } from '../../core/layout';
import { mul } from '../../core/money';
import { useParams } from '../../core/page';
import { goTo } from '../../core/pages';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { Card, CardHead } from '../../zokit/basic/card';
import { Fact } from '../../zokit/basic/fact';
import { Touch } from '../../zokit/basic/touch';
import { GoodsLine } from '../../zokit/biz/goods-line';
import { PayPassword } from '../../zokit/biz/pay-password';
import { Points } from '../../zokit/biz/points';
import { BuyerRemark } from '../../zokit/checkout/buyer-remark';
import { AddressLine } from '../../zokit/checkout/parts';
import { useConfirmation } from '../../zokit/checkout/use-confirmation';
import { BarSum, BottomBar } from '../../zokit/page/bottom-bar';
import { Page } from '../../zokit/page/page';
import { FormScroll } from '../../zokit/page/scroll';
import { PointsOrderConfirmStore } from './store';

const comeFrom = { list: 'pointsAddress', first: 'firstPointsAddress' } as const;

const Goods = Relax(
  ({ relaxProps: { store, saveSessionStorage } }) => {
    const { supplier, tradeItem } = store;
    if (!tradeItem) return null;
    const { pic, skuName, specDetails, points, num, unit, pointsGoodsId = '' } = tradeItem;
    const showAll = () => void saveSessionStorage('sku-list', () => goTo('PointsGoodsBill', { params: { pointsGoodsId, num } }));
    return (
      <>
        <CardHead title={supplier?.storeName} />
        <Touch aria-label="商品清单" onPress={showAll}>
          <GoodsLine picture={pic} name={skuName} spec={specDetails} price={<Points points={points} />} num={num} unit={unit} />
        </Touch>
      </>
    );
  },
  relaxed<PointsOrderConfirmStore>()({ store: 'store', saveSessionStorage: noop }),
);

const Remark = Relax(
  ({ relaxProps: { order, saveBuyerRemark } }) => (
    <BuyerRemark value={order.buyerRemark} placeholder="点此输入订单备注（100字以内）" onChange={saveBuyerRemark} />
  ),
  relaxed<PointsOrderConfirmStore>()({ order: 'pointsOrderConfirm', saveBuyerRemark: noop }),
);

const Costs = Relax(
  ({ relaxProps: { store } }) => {
    const text = `${mul(store.tradeItem?.points, store.tradeItem?.num)}积分`;
    return (
      <Card style={styles.facts}>
        <Fact label="商品金额">{text}</Fact>
        <Fact label="配送费用">¥0.00</Fact>
        <Fact label="订单金额" isTotal>
          {text}
        </Fact>
      </Card>
    );
  },
  relaxed<PointsOrderConfirmStore>()({ store: 'store' }),
);

const ConfirmBar = Relax(
  ({ relaxProps: { totalPoints, checkPassword } }) => (
    <BottomBar buttons={[{ text: '提交订单', onClick: checkPassword }]}>
      <BarSum label="订单金额：">
        <Points points={totalPoints} />
      </BarSum>
    </BottomBar>
  ),
  relaxed<PointsOrderConfirmStore>()({ totalPoints: 'totalPoints', checkPassword: noop }),
);

const Password = Relax(
  ({ relaxProps: { visible, showPassword, submit } }) => <PayPassword visible={visible} onClose={() => showPassword(false)} onAccepted={submit} />,
  relaxed<PointsOrderConfirmStore>()({ visible: 'visible', showPassword: noop, submit: noop }),
);

/** Goods that are about to be exchanged for points. */
export default StoreProvider(PointsOrderConfirmStore)(({ store }: { store: PointsOrderConfirmStore }) => {
  const { params } = useParams<'PointsOrderConfirm'>();
  const opening = useConfirmation(() => store.confirmInit(params));
  return (
    <>
      <Page title="确认积分订单" opening={opening}>
        <FormScroll footer={<ConfirmBar />}>
          <AddressLine comeFrom={comeFrom} />
          <Card style={styles.facts}>
            <Goods />
            <Fact label="支付配送">{'在线支付\n快递配送'}</Fact>
            <Fact label="发票信息">暂不支持</Fact>
            <Remark />
          </Card>
          <Costs />
        </FormScroll>
      </Page>
      <Password />
    </>
  );
});

const styles = StyleSheet.create({
  facts: { paddingVertical: theme.space.xs },
});
