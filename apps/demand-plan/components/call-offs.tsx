import type { ReactElement } from 'react';
import { FlatList, StyleSheet } from 'react-native';

import { requireStatusText, type RequirementLine, type RequirementOrder } from '../../../api/orders/projects';
import { theme } from '../../../core/layout';
import type { PageParams } from '../../../core/pages';
import { noop, Relax, relaxed, type Relaxed } from '../../../core/quorra';
import { formatHour } from '../../../core/util';
import { useAction } from '../../../zokit/basic/action';
import { Card, CardFoot, CardHead } from '../../../zokit/basic/card';
import { PillButton } from '../../../zokit/basic/pill-button';
import { Touch } from '../../../zokit/basic/touch';
import { GoodsLine } from '../../../zokit/biz/goods-line';
import { OrderNote } from '../../../zokit/orders/order-card';
import { ZOEmpty } from '../../../zokit/page/empty';
import { LoadFailed } from '../../../zokit/page/load-failed';
import type { DemandPlanStore } from '../store';

const Line = ({ line, onOpen }: { line: RequirementLine; onOpen: () => unknown }) => {
  const { busy, run } = useAction(onOpen);
  const { image, goodsInfoName, specDetails, num, unit = '' } = line;
  return (
    <Touch aria-busy={busy} onPress={() => void run()} style={busy && styles.busy}>
      <GoodsLine isSmall picture={image} name={goodsInfoName || '商品'} spec={specDetails} num={num || 1} unit={unit} />
    </Touch>
  );
};

const list = relaxed<DemandPlanStore>()({
  order: 'order',
  isOutdated: 'isOutdated',
  init: noop,
  toEditPage: noop,
  cancelRequireItem: noop,
  toRequireIdDetail: noop,
});

interface Props extends Relaxed<typeof list>, Pick<PageParams['DemandPlan'], 'expressPushFlag'> {
  /** Above them: which order this is. */
  head: ReactElement;
}

/** What has been called off of the order so far. */
export const CallOffs = Relax(({ relaxProps, expressPushFlag, head }: Props) => {
  const { order, isOutdated, init, toEditPage, cancelRequireItem, toRequireIdDetail } = relaxProps;
  const renderItem = ({ item }: { item: RequirementOrder }) => (
    <Card>
      <CardHead title={`要货单号：${item.requireId ?? ''}`} state={requireStatusText[item.requireStatus] ?? item.requireStatus} isOver={isOver(item)} />
      {item.requireSkuItemList?.map((line, place) => (
        <Line key={place} line={line} onOpen={() => toRequireIdDetail(item, line, expressPushFlag)} />
      ))}
      <OrderNote label="配送时间">{item.deliveryDate ? formatHour(item.deliveryDate) : '-'}</OrderNote>
      {item.requireStatus === 'WAIT_CHECK' ? (
        <CardFoot>
          <PillButton text="取消计划" onClick={() => cancelRequireItem(item)} />
          <PillButton isMain text="编辑" onClick={() => toEditPage(item)} />
        </CardFoot>
      ) : null}
    </Card>
  );
  return (
    <FlatList
      data={order.requireItemList}
      keyExtractor={({ requireId }) => requireId}
      renderItem={renderItem}
      ListHeaderComponent={
        <>
          {head}
          {isOutdated ? <LoadFailed isLine onRetry={() => init(order.id)} /> : null}
        </>
      }
      ListEmptyComponent={<ZOEmpty emptyImg="receipt-outline" desc="您暂时还没有要货计划" />}
      contentContainerStyle={styles.list}
    />
  );
}, list);

const isOver = ({ requireStatus }: RequirementOrder): boolean => ['CANCELED', 'REJECTED', 'COMPLETED'].includes(requireStatus);

const styles = StyleSheet.create({
  list: { flexGrow: 1, paddingBottom: theme.space.md },
  busy: { opacity: 0.5 },
});
