import { StyleSheet, View } from 'react-native';

import { NEGOTIABLE } from '../../../api/goods/rules';
import { sameId } from '../../../api/ids';
import { supplierType, type FlowState } from '../../../api/orders/codes';
import type { TradeVO } from '../../../api/orders/records';
import { countsPieces, hasProject, isNegotiable, orderActions, orderStateText, payDeadline, type OrderAction } from '../../../api/orders/rules';
import { theme } from '../../../core/layout';
import { goTo } from '../../../core/pages';
import { addZero } from '../../../core/util';
import { ShopCountDown } from '../../../zokit/basic/shop-count-down';
import { BusinessTag } from '../../../zokit/biz/business-tag';
import { SplitPrice } from '../../../zokit/biz/price';
import { FewLines, OrderCard, OrderNote } from '../../../zokit/orders/order-card';

interface Props {
  order: TradeVO;
  runAction: (action: OrderAction, order: TradeVO) => unknown;
  /** The time to pay is over. */
  onTimeOut: () => void;
}

const ended: readonly (FlowState | undefined)[] = ['CONFIRMED', 'COMPLETED', 'VOID'];

/** One of the buyer's own orders. */
export const OrderListItem = ({ order, runAction, onTimeOut }: Props) => {
  const { id, supplier, tradeState, tradeItems = [], gifts = [], tradePrice, projectInfo, planningInfo } = order;
  // Paid and called off by contract: its own page tells what comes next.
  const isConcrete = sameId(supplier?.supplierType, supplierType.concrete);
  const deadline = isConcrete ? undefined : payDeadline(order);
  const isPriced = !isConcrete && countsPieces(order);
  return (
    <OrderCard
      tag={<BusinessTag type={supplier?.supplierType} />}
      title={id}
      state={orderStateText(order)}
      isOver={ended.includes(tradeState?.flowState)}
      onOpen={() => goTo('OrderDetail', { oId: id })}
      left={
        isPriced || deadline ? (
          <View style={styles.left}>
            {isPriced ? <SplitPrice price={isNegotiable(order) ? NEGOTIABLE : addZero(tradePrice?.totalPrice)} /> : null}
            {deadline ? (
              <ShopCountDown until={deadline} label="支付倒计时:" showTimeDays style={styles.time} overHandler={onTimeOut} />
            ) : null}
          </View>
        ) : null
      }
      actions={isConcrete ? [] : orderActions(order, 'card')}
      mainAction="去付款"
      onAction={(action) => runAction(action, order)}
    >
      {hasProject(order) ? <OrderNote label="工程名称：">{projectInfo?.projectName || '-'}</OrderNote> : null}
      <FewLines lines={[...tradeItems, ...gifts]} withCount={countsPieces(order)} />
      {isConcrete ? <OrderNote label="配送站点">{planningInfo?.supplierName || '-'}</OrderNote> : null}
    </OrderCard>
  );
};

const styles = StyleSheet.create({
  left: { gap: 2 },
  time: { fontSize: theme.font.sm, lineHeight: 16, color: theme.color.textSecond },
});
