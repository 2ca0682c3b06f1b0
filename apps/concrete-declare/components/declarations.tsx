import type { ReactNode } from 'react';

import { declareOrderController } from '../../../api/declarations/operations';
import type { DeclareOrderVO } from '../../../api/declarations/records';
import { arePricesShown, declareStateText, isDeclarationOpen, pourSummary } from '../../../api/declarations/rules';
import { sameId } from '../../../api/ids';
import { supplierType } from '../../../api/orders/codes';
import { config } from '../../../core/config';
import { useParams } from '../../../core/page';
import { goTo } from '../../../core/pages';
import { noop, Relax, relaxed, type Relaxed } from '../../../core/quorra';
import { addZero, formatMinute } from '../../../core/util';
import { GoodsLine } from '../../../zokit/biz/goods-line';
import { PourSummary } from '../../../zokit/biz/pour-summary';
import { Price } from '../../../zokit/biz/price';
import { ZoListView } from '../../../zokit/list/list-view';
import { OrderCard, OrderNote } from '../../../zokit/orders/order-card';
import { ZOEmpty } from '../../../zokit/page/empty';
import { LoadFailed } from '../../../zokit/page/load-failed';
import type { DeclareStore } from '../store';

const card = relaxed<DeclareStore>()({ head: 'head', settings: 'settings', toEditPage: noop, toAddAnotherPage: noop, cancelDeclOrder: noop });

const Declaration = Relax(({ relaxProps, row }: Relaxed<typeof card> & { row: DeclareOrderVO }) => {
  const { head, settings = [], toEditPage, toAddAnotherPage, cancelDeclOrder } = relaxProps;
  const { contractSuspend } = useParams<'ConcreteDeclareList'>();
  const { declareId, declareCode, status, pic, skuName, specDetails, price, skuNum, unit = '', deliveryTime, position } = row;
  const view = () => goTo('DeclareDetail', { declareId });
  const mayAct = !sameId(head?.isEmployee, 1);
  const mayChange = mayAct && isDeclarationOpen(row);
  const deeds = {
    ...(head?.tradeVO && head.isShowAddDecl && mayAct && !contractSuspend ? { 再来一单: () => toAddAnotherPage(row) } : null),
    查看: view,
    ...(mayChange ? { 取消报单: () => cancelDeclOrder(row), 编辑: () => toEditPage(row) } : null),
  } as Record<'再来一单' | '查看' | '取消报单' | '编辑', () => unknown>;
  const isPriced = arePricesShown(settings) && !!head?.tradeVO && !sameId(head.tradeVO.supplier?.supplierType, supplierType.concrete);
  return (
    <OrderCard
      title={`报单编号：${declareCode ?? ''}`}
      state={declareStateText(status) ?? String(status ?? '')}
      isOver={[5, 6, 7, 8].some((state) => sameId(state, status))}
      onOpen={view}
      actions={Object.keys(deeds) as (keyof typeof deeds)[]}
      mainAction="编辑"
      onAction={(action) => deeds[action]()}
    >
      <GoodsLine isSmall picture={pic} name={skuName || '商品'} spec={specDetails} price={isPriced ? <Price price={addZero(price)} /> : null}>
        <PourSummary spec={specDetails}>
          {pourSummary(settings, row, ['specDetails', 'impermeability', 'alkali', 'remark', 'drought', 'stone', 'specialRequireName', 'swell', 'antifreeze'])}
        </PourSummary>
      </GoodsLine>
      {position ? <OrderNote label="浇筑部位">{position}</OrderNote> : null}
      <OrderNote label="计划方量">
        {skuNum}
        {unit}
      </OrderNote>
      <OrderNote label="配送时间">{deliveryTime ? formatMinute(deliveryTime) : '-'}</OrderNote>
    </OrderCard>
  );
}, card);

const renderRow = (row: DeclareOrderVO) => <Declaration row={row} />;

const list = relaxed<DeclareStore>()({ refresh: 'refresh', isOutdated: 'isOutdated', load: noop });

/** What has been declared for an order so far. */
export const Declarations = Relax(({ relaxProps: { refresh, isOutdated, load }, head }: Relaxed<typeof list> & { head: ReactNode }) => {
  const { tid: orderCode } = useParams<'ConcreteDeclareList'>();
  return (
    <ZoListView
      url={declareOrderController.page.path}
      params={{ orderCode, refresh }}
      dataPropsName="context.declareOrderVOList"
      isFreshOnReturn
      // Rows that came at another try bring along what frames them.
      onDataReached={({ code }) => isOutdated && code === config.SUCCESS_CODE && void load(orderCode)}
      renderRow={renderRow}
      renderHeader={() => (
        <>
          {head}
          {isOutdated ? <LoadFailed isLine onRetry={() => load(orderCode)} /> : null}
        </>
      )}
      renderEmpty={() => <ZOEmpty emptyImg="receipt-outline" desc="您暂时还没有报单信息" isToGoodsList />}
    />
  );
}, list);
