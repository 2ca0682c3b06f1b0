import { useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import type { GrouponTradeVO } from '../../../api/orders/answers';
import { tradeBaseController } from '../../../api/orders/operations';
import { grouponOrderState, grouponOrderText } from '../../../api/orders/rules';
import { theme } from '../../../core/layout';
import { goTo } from '../../../core/pages';
import { addZero, sub } from '../../../core/util';
import { ShopCountDown } from '../../../zokit/basic/shop-count-down';
import { ZOGrouponFooter } from '../../../zokit/biz/footers';
import { GoodsLine } from '../../../zokit/biz/goods-line';
import { SplitPrice } from '../../../zokit/biz/price';
import { useRenewAtEnd } from '../../../zokit/basic/renew-at-end';
import { ZoListView } from '../../../zokit/list/list-view';
import { OrderCard } from '../../../zokit/orders/order-card';
import { PopupAdModal } from '../../../zokit/overlay/popup-ad';
import { usePopups } from '../../../zokit/overlay/popups';
import { ZOEmpty } from '../../../zokit/page/empty';
import { Page } from '../../../zokit/page/page';

interface Extra {
  /** The time to pay, or for others to join, has run out. */
  onOver: () => void;
}

/** Where something can be done about the order. */
function openOrder({ id, tradeGroupon }: GrouponTradeVO, state: ReturnType<typeof grouponOrderState>): void {
  if (state === 0) goTo('OrderList', { tabKey: 'payState-NOT_PAID' });
  else if (state === 1) goTo('GroupBuyDetail', { grouponNo: tradeGroupon!.grouponNo });
  else goTo('OrderDetail', { oId: id });
}

const GroupOrderItem = ({ order, onOver }: Extra & { order: GrouponTradeVO }) => {
  const { supplier, tradeItems = [], tradePrice, grouponInstance: group, orderTimeOut } = order;
  const state = grouponOrderState(order);
  const open = () => openOrder(order, state);
  const [item] = tradeItems;
  const [label, until] = state === 0 ? ['支付倒计时 ', orderTimeOut] : state === 1 ? ['拼团倒计时 ', group?.endTime] : [];
  const invitation = state === 1 && group ? `还差${sub(group.grouponNum, group.joinNum)}人\u00a0\u00a0邀请参团` : undefined;
  return (
    <OrderCard
      title={supplier?.storeName}
      state={grouponOrderText[state]}
      isOver={state > 2}
      onPress={open}
      onOpen={open}
      left={until ? <ShopCountDown until={until} label={label} showTimeDays style={styles.time} overHandler={onOver} /> : null}
      actions={invitation ? [invitation] : []}
      mainAction={invitation}
      onAction={open}
    >
      <GoodsLine
        picture={item?.pic}
        name={item?.skuName}
        spec={item?.specDetails}
        price={
          <View style={styles.paid}>
            <Text allowFontScaling={false} style={styles.time}>
              实际付款
            </Text>
            <SplitPrice price={addZero(tradePrice?.totalPrice)} />
          </View>
        }
        num={item?.num}
      />
    </OrderCard>
  );
};

const renderRow = (order: GrouponTradeVO, extra: Extra) => <GroupOrderItem order={order} {...extra} />;

const params = { sticky: true };

/** The buyer's orders that were placed with others. */
export default function GroupOrderList() {
  const renew = useRef<() => Promise<void>>(undefined);
  const onOver = useRenewAtEnd(() => renew.current?.());
  const popups = usePopups('groupChannel');
  return (
    <>
      <Page title="我的拼购" footer={<ZOGrouponFooter currTab="我的拼购" />}>
        <ZoListView<GrouponTradeVO, unknown, Extra>
          url={tradeBaseController.grouponPage.path}
          params={params}
          extraData={{ onOver }}
          toRefresh={(_, renewRows) => {
            renew.current = renewRows;
          }}
          isFreshOnReturn
          renderRow={renderRow}
          renderEmpty={() => <ZOEmpty emptyImg="receipt-outline" desc="您暂时还没有订单哦" />}
          endSpace={theme.space.md}
        />
      </Page>
      <PopupAdModal {...popups} />
    </>
  );
}

const styles = StyleSheet.create({
  time: { fontSize: theme.font.sm, lineHeight: 16, color: theme.color.textSecond },
  paid: { flexDirection: 'row', alignItems: 'baseline', gap: theme.space.xs },
});
