/*
 * Shows what is due for an order or a checkout and takes it to payment. The store loads the orders
 * and the ways to pay; the parts below draw from its state, where a set end replaces the payment
 * row with a notice. Pressing the row runs the store's whole payment, and the page itself adds a
 * refresh each time it comes back into view, so that money from elsewhere is noticed.
 */
import { useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { useInit, useParams, useShown } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { addZero, formatDate } from '../../core/util';
import { useAction } from '../../zokit/basic/action';
import { Card } from '../../zokit/basic/card';
import { Icon } from '../../zokit/basic/icon';
import { Touch } from '../../zokit/basic/touch';
import { LoadFailed } from '../../zokit/page/load-failed';
import { Notice } from '../../zokit/page/notice';
import { Page } from '../../zokit/page/page';
import { PayOrderStore, tradeQL } from './store';

/**
 * The trade is the joint payment of all orders in the state, so the price is that of whatever is
 * still due. The deadline goes once there is an end, as nothing is left to pay in time.
 */
const Amount = Relax(
  ({ relaxProps: { trade, end } }) => (
    <View style={styles.amount}>
      <Text style={styles.label}>订单金额</Text>
      <Text allowFontScaling={false} adjustsFontSizeToFit numberOfLines={1} style={styles.price}>
        ¥{addZero(trade.price)}
      </Text>
      {trade.orderTimeOut && !end ? (
        <Text style={styles.deadline}>{`请在 ${formatDate(trade.orderTimeOut)} 前完成支付\n否则将会自动取消`}</Text>
      ) : null}
    </View>
  ),
  relaxed<PayOrderStore>()({ trade: tradeQL, end: 'end' }),
);

/** Ways to pay: of all that the shop has, this client offers one. */
const PayChannelList = Relax(
  ({ relaxProps: { payChannelList, end, getPayChannel, jdPay } }) => {
    // Called before the early returns, because hooks have to run in the same order at every
    // drawing. The action lasts as long as jdPay does, through refreshes and the partner's part.
    const { busy, run } = useAction(jdPay);
    // Comes before the checks of the channels, so a paid order says so even if they failed to
    // load.
    if (end) return <Notice tone="good" icon="checkmark" text="该订单已付款" />;
    if (payChannelList === 'failed') return <LoadFailed isLine onRetry={getPayChannel} />;
    if (!payChannelList) return null;
    // The last entry counts if the channel is listed twice: an open one followed by a closed one
    // means closed.
    const jd = payChannelList.findLast(({ channel }) => channel === 'Jdpay');
    if (!jd?.isOpen) return <Text style={styles.none}>暂无可用的支付方式</Text>;
    return (
      <Card>
        <Touch aria-busy={busy} onPress={() => void run()} style={[styles.channel, busy && { opacity: 0.5 }]}>
          <Icon name="card" size={26} color={theme.color.danger} />
          <Text style={styles.name}>京东支付</Text>
          <Icon name="chevron-forward" size={16} color={theme.color.textThird} />
        </Touch>
      </Card>
    );
  },
  relaxed<PayOrderStore>()({ payChannelList: 'payChannelList', end: 'end', getPayChannel: noop, jdPay: noop }),
);

/**
 * A void payment takes the amount away too and leads to the order; a paid one keeps the amount
 * above its notice.
 */
const Payment = Relax(
  ({ relaxProps: { end, showOrder } }) =>
    end === 'void' ? (
      <Notice icon="close-circle-outline" text="订单已取消" actions={[{ label: '查看订单', onPress: showOrder }]} />
    ) : (
      <ScrollView>
        <Amount />
        <PayChannelList />
      </ScrollView>
    ),
  relaxed<PayOrderStore>()({ end: 'end', showOrder: noop }),
);

/** Takes an order, or all orders of one checkout, to online payment. */
export default StoreProvider(PayOrderStore)(({ store }: { store: PayOrderStore }) => {
  const params = useParams<'PayOrder'>();
  const opening = useInit(() => store.init(params));
  const isShown = useShown();
  // Starts as false, so the first showing does not refresh on top of init. A ref is enough, since
  // nothing is drawn from it.
  const wasHidden = useRef(false);
  useEffect(() => {
    // Also when the client comes back to the front, as after a payment in another app.
    if (isShown && wasHidden.current) void store.refresh();
    // Has to follow the check above. Shown, hidden, shown again gives one refresh, at the third
    // step; set earlier, the flag would already be false by then.
    wasHidden.current = !isShown;
  }, [isShown, store]);
  return (
    <Page title="订单支付" opening={opening}>
      <Payment />
    </Page>
  );
});

const styles = StyleSheet.create({
  amount: { alignItems: 'center', gap: theme.space.sm, padding: theme.space.xl },
  label: { fontSize: theme.font.md, color: theme.color.textSecond },
  price: { fontSize: 34, fontWeight: '700', color: theme.color.price },
  deadline: { fontSize: theme.font.sm, lineHeight: 20, textAlign: 'center', color: theme.color.danger },
  channel: { flexDirection: 'row', alignItems: 'center', gap: theme.space.md, minHeight: 56, paddingHorizontal: theme.space.lg },
  name: { flex: 1, fontSize: theme.font.lg, color: theme.color.text },
  none: { padding: theme.space.lg, fontSize: theme.font.md, textAlign: 'center', color: theme.color.textThird },
});
