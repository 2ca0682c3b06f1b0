import type { ReturnOrderVO } from '../../api/returns/records';
import { returnOrderBaseController } from '../../api/returns/operations';
import { isGoodsReturn, refundedAmount, returnAmount, returnStateText } from '../../api/returns/rules';
import { goTo } from '../../core/pages';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { Card, CardFoot, CardHead } from '../../zokit/basic/card';
import { PillButton } from '../../zokit/basic/pill-button';
import { Tag } from '../../zokit/basic/tag';
import { GoodsPictures } from '../../zokit/biz/goods-line';
import { SplitPrice } from '../../zokit/biz/price';
import { ZoListView } from '../../zokit/list/list-view';
import { ListFilters } from '../../zokit/orders/list-filters';
import { ZOEmpty } from '../../zokit/page/empty';
import { Page } from '../../zokit/page/page';
import { RefundListStore } from './store';

/** By state. */
const tabs = [
  { key: '', label: '全部' },
  { key: 'returnFlowState-INIT', label: '待审核' },
  { key: 'returnFlowState-AUDIT', label: '待填写物流' },
  { key: 'returnFlowState-DELIVERED', label: '待商家收货' },
  { key: 'returnFlowState-RECEIVED', label: '待退款' },
  { key: 'returnFlowState-COMPLETED', label: '已完成' },
  { key: 'returnFlowState-REJECT_REFUND', label: '拒绝退款' },
  { key: 'returnFlowState-REJECT_RECEIVE', label: '拒绝收货' },
  { key: 'returnFlowState-VOID', label: '已作废' },
];

const renderReturn = (row: ReturnOrderVO, { cancel }: Pick<RefundListStore, 'cancel'>) => {
  const { id: rid, returnFlowState, platform, company, returnItems = [], returnGifts = [], returnPrice, returnPoints } = row;
  const lines = [...returnItems, ...returnGifts];
  const isCompleted = returnFlowState === 'COMPLETED';
  const amount = isCompleted ? refundedAmount(returnPrice) : returnAmount(returnPrice);
  const points = isCompleted ? returnPoints?.actualPoints : returnPoints?.applyPoints;
  return (
    <Card>
      <CardHead
        tag={platform === 'CUSTOMER' ? null : <Tag text="代" />}
        title={company?.storeName}
        state={returnStateText(row)}
        isOver={isCompleted || returnFlowState === 'VOID'}
        onPress={company && (() => goTo('StoreMain', { storeId: company.storeId }))}
      />
      <GoodsPictures lines={lines} label="退单详情" text={`共${lines.length}种`} onPress={() => goTo('ReturnDetail', { rid })} />
      <CardFoot left={<SplitPrice price={amount} buyPoint={amount ? null : points} />}>
        {returnFlowState === 'INIT' ? <PillButton text="取消退单" onClick={() => cancel(rid)} /> : null}
        {returnFlowState === 'AUDIT' && isGoodsReturn(row) ? (
          <PillButton text="填写物流" isMain onClick={() => goTo('LogisticsInput', { rid, storeId: company?.storeId })} />
        ) : null}
      </CardFoot>
    </Card>
  );
};

const Returns = Relax(
  ({ relaxProps: { form, initToRefresh, cancel } }) => (
    <ZoListView
      url={returnOrderBaseController.page.path}
      params={form}
      extraData={{ cancel }}
      toRefresh={initToRefresh}
      isFreshOnReturn
      renderRow={renderReturn}
      renderEmpty={() => <ZOEmpty desc="您还没有退货退款哦" isToGoodsList />}
    />
  ),
  relaxed<RefundListStore>()({ form: 'form', initToRefresh: noop, cancel: noop }),
);

/** The buyer's returns, of goods and of money alone. */
export default StoreProvider(RefundListStore)(() => (
  <Page title="我的退单">
    <ListFilters tabs={tabs} />
    <Returns />
  </Page>
));
