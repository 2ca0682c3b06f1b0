/*
 * Lists the plans of one order and leads on to opening, changing, cancelling or adding one. `init`
 * of the store loads them, and Plans draws a card for each from the state. The detail page is
 * given the whole plan, because it shows what it is handed; the form gets only ids, because it
 * reads the plan afresh. Cancelling goes through the store, which loads the list again afterwards,
 * so a card has no state of its own to keep right.
 */
import { FlatList } from 'react-native';

import { supplierType } from '../../api/orders/codes';
import { requireStatusText, type PlanOrderVO } from '../../api/orders/projects';
import { theme } from '../../core/layout';
import { useFreshInit, useParams, type Opening } from '../../core/page';
import { goTo } from '../../core/pages';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { addZero } from '../../core/util';
import { Card, CardFoot, CardHead } from '../../zokit/basic/card';
import { PillButton } from '../../zokit/basic/pill-button';
import { Touch } from '../../zokit/basic/touch';
import { GoodsLine } from '../../zokit/biz/goods-line';
import { OrderLine } from '../../zokit/biz/order-line';
import { SplitPrice } from '../../zokit/biz/price';
import { OrderNote } from '../../zokit/orders/order-card';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { ZOEmpty } from '../../zokit/page/empty';
import { LoadFailed } from '../../zokit/page/load-failed';
import { Page } from '../../zokit/page/page';
import { LeaseListStore } from './store';

/**
 * Statuses whose card is marked as over. The wider type `string[]` lets `includes` take any
 * status, also one that isn't listed here.
 */
const ended: readonly string[] = ['COMPLETED', 'CANCELED', 'REJECTED'];

interface PlanProps {
  plan: PlanOrderVO;
  onOpen: () => void;
  /**
   * The result is ignored, so the store's promise can be returned as it is.
   */
  onCancel: () => unknown;
}

/**
 * The buttons lie outside the Touch, so pressing one doesn't open the plan as well. They show for
 * WAIT_CHECK alone, the same status that the form demands before it lets a plan be changed.
 */
const PlanCard = ({ plan, onOpen, onCancel }: PlanProps) => {
  const { id, oid, requireStatus, requireSkuItemList, planVolume, actualVolume, realPrice } = plan;
  // `||` also replaces an empty name and a number of 0, which is shown as 1. The default for
  // `unit` keeps the word "undefined" out of the texts below.
  const { image, goodsInfoName, num, unit = '' } = requireSkuItemList?.[0] ?? {};
  // A status without a text of its own is shown as its code. The planned volume is compared as a
  // number but printed as it came: '0.0' becomes 0, while '60' with the unit 天 reads 60天.
  return (
    <Card>
      <Touch onPress={onOpen}>
        <CardHead title={`计划单号:${id ?? ''}`} state={requireStatusText[requireStatus] ?? requireStatus} isOver={ended.includes(requireStatus)} />
        <GoodsLine isSmall picture={image} name={goodsInfoName || '商品'} num={num || 1} unit={unit} />
        <OrderNote label="计划方量">{`${Number(planVolume || 0) === 0 ? 0 : planVolume}${unit}`}</OrderNote>
        <OrderNote label="实际方量">{`${actualVolume || 0}${unit}`}</OrderNote>
      </Touch>
      <CardFoot left={<SplitPrice price={addZero(realPrice)} />}>
        {requireStatus === 'WAIT_CHECK' ? (
          <>
            <PillButton text="取消计划" onClick={onCancel} />
            <PillButton isMain text="编辑" onClick={() => goTo('LeaseAdd', { tid: oid, planId: id })} />
          </>
        ) : null}
      </CardFoot>
    </Card>
  );
};

const list = relaxed<LeaseListStore>()({
  requireItemList: 'requireItemList',
  oid: 'oid',
  isShowRequire: 'isShowRequire',
  isOutdated: 'isOutdated',
  init: noop,
  cancelRequireItem: noop,
});

const Plans = Relax(({ relaxProps, opening }: Relaxed<typeof list> & { opening: Opening }) => {
  const { requireItemList, oid, isShowRequire, isOutdated, init, cancelRequireItem } = relaxProps;
  const { tid, expressPushFlag } = useParams<'LeaseList'>();
  // `oid` is the id of the order that was found, or the `tid` asked for if it has none.
  // `isShowRequire` starts as false and is set together with it, so the button waits until an
  // order has been read.
  const add = { text: '添加计划单', onClick: () => goTo('LeaseAdd', { tid: oid }) };
  // `isOutdated` is set only when a reload fails over an order already shown, so the retry line
  // stands above the earlier plans and doesn't replace them. `flexGrow` lets the empty notice use
  // the full height.
  return (
    <Page title="租赁计划单列表" opening={opening} footer={isShowRequire ? <BottomBar buttons={[add]} /> : null}>
      <FlatList
        data={requireItemList}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => (
          <PlanCard plan={item} onOpen={() => goTo('LeaseDetail', { item, expressPushFlag })} onCancel={() => cancelRequireItem(item.oid, item.id)} />
        )}
        ListHeaderComponent={
          <>
            <OrderLine type={supplierType.lease} tid={tid} />
            {isOutdated ? <LoadFailed isLine onRetry={() => init(tid)} /> : null}
          </>
        }
        ListEmptyComponent={<ZOEmpty emptyImg="receipt-outline" desc="您暂时还没有租赁计划" />}
        contentContainerStyle={{ flexGrow: 1, paddingBottom: theme.space.md }}
      />
    </Page>
  );
}, list);

/** The leases that the goods of an order are planned for. */
export default StoreProvider(LeaseListStore)(({ store }: { store: LeaseListStore }) => {
  const { tid } = useParams<'LeaseList'>();
  // Gives true as long as an order is held, even if this load failed: a list that was there stays,
  // and only a first load without an order counts as failed.
  const opening = useFreshInit(() => store.init(tid));
  return <Plans opening={opening} />;
});
