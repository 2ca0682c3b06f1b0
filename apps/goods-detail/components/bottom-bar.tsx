import { hasAddButton, isDeposit, isDistributed } from '../../../api/goods/rules';
import { useCustomer } from '../../../core/login-state';
import { noop, Relax, relaxed, type Relaxed } from '../../../core/quorra';
import { ShopCountDown } from '../../../zokit/basic/shop-count-down';
import { usePointsOff } from '../../../zokit/biz/switched-off';
import { GoodsBottomBar } from '../../../zokit/goods-detail/bottom-bar';
import { BarWait, type BottomBarProps } from '../../../zokit/page/bottom-bar';
import type { Sale } from '../sale';
import type { GoodsDetailStore } from '../store';

const shown = relaxed<GoodsDetailStore>()({
  goods: 'goods',
  goodsInfo: 'goodsInfo',
  pointsGoodsId: 'pointsGoodsId',
  subscriptionFlag: 'subscriptionFlag',
  changeRetailSaleVisible: noop,
  changePointsExchangeVisible: noop,
  rushToBuyingFlashSaleGoodsInfo: noop,
  loadFlashSale: noop,
  queryPreBuyTime: noop,
  forBuyers: noop,
});

type Buttons = NonNullable<BottomBarProps['buttons']>;
interface Props extends Relaxed<typeof shown> {
  sale: Sale;
}

/** What buys the SKU in the way it is sold now; null while its sale is still to come. */
function useButtons({ relaxProps, sale: { appointment, phase, booking, flash, awaitsFlash } }: Props): Buttons | null {
  const { goods, goodsInfo, subscriptionFlag, changeRetailSaleVisible: choose, forBuyers } = relaxProps;
  const { isDistributor } = useCustomer();
  const buy = () => choose(true, { isPay: true });
  if (appointment) {
    if (phase === '抢购中') return [{ text: '立即抢购', onClick: buy }];
    if (phase !== '预约中') return null;
    return subscriptionFlag
      ? [{ text: '已预约', disabled: true }]
      : [{ text: '立即预约', onClick: () => choose(true, { isPay: true, isReserving: true }) }];
  }
  if (booking) return [{ text: isDeposit(booking) ? '支付定金' : '全款预定', onClick: buy }];
  if (awaitsFlash) return [{ text: '立即抢购', onClick: () => relaxProps.loadFlashSale(true) }];
  if (flash) return [{ text: '立即抢购', onClick: () => forBuyers(() => relaxProps.rushToBuyingFlashSaleGoodsInfo(flash.id, flash.minNum)) }];

  const isListed = hasAddButton(goods);
  const add = () => choose(true);
  if (isDistributor && isDistributed(goodsInfo)) {
    const first = isListed ? { text: '加入购物车', onClick: add } : { text: '提交需求', onClick: () => choose(true, { isDemand: 1 }) };
    return [{ ...first, isSecond: true }, { text: '立即采购', onClick: buy }];
  }
  return [
    ...(isListed ? [{ text: '加入购物车', isSecond: true, onClick: () => forBuyers(add) }] : []),
    { text: '立即采购', onClick: () => forBuyers(buy) },
  ];
}

/** Of goods that cost points. */
const ExchangeBar = Relax(({ relaxProps: { goods, changePointsExchangeVisible: choose } }: Relaxed<typeof shown>) => {
  const button = usePointsOff() ? { text: '暂未开放兑换', disabled: true } : { text: '立即兑换', onClick: () => choose(true) };
  return <GoodsBottomBar withoutStore={!hasAddButton(goods)} buttons={[button]} />;
}, shown);

const MoneyBar = Relax((props: Props) => {
  const { goods, goodsInfo, queryPreBuyTime } = props.relaxProps;
  const buttons = useButtons(props);
  const { appointment } = props.sale;
  const reload = () => void queryPreBuyTime(goodsInfo.goodsInfoId);
  return (
    <GoodsBottomBar withoutStore={!hasAddButton(goods)} buttons={buttons ?? []}>
      {buttons || !appointment ? null : (
        <BarWait>
          <ShopCountDown until={appointment.snapUpStartTime} showTimeDays endHandle={reload} overHandler={reload} />
          {' 后开抢'}
        </BarWait>
      )}
    </GoodsBottomBar>
  );
}, shown);

export const GoodsDetailBottomBar = Relax(
  ({ sale, relaxProps: { pointsGoodsId } }: Props) => (pointsGoodsId ? <ExchangeBar /> : <MoneyBar sale={sale} />),
  shown,
);
