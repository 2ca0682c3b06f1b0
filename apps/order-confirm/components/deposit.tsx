/*
 * Draws the rows of a purchase by deposit: whom to notify of the balance, the amounts of now and
 * later, and the consent. Prices come from the first goods' line in kindQL, the sum from the store
 * part that StoreSummary hands in. Each entry goes through onChange into the page's state, where
 * isCommit also enables the deposit button at the foot of the page.
 */
import { StyleSheet, Text } from 'react-native';

import type { TradeConfirmItem } from '../../../api/orders/answers';
import { storeSum } from '../../../api/orders/sums';
import { theme } from '../../../core/layout';
import { noop, Relax, relaxed, type Relaxed } from '../../../core/quorra';
import { addZero, formatMonthMinZh, sub } from '../../../core/util';
import { Fact } from '../../../zokit/basic/fact';
import { FormSwitch, FormInput } from '../../../zokit/form/form';
import { kindQL, tailNoticeMobileQL } from '../actor';
import type { OrderConfirmStore } from '../store';

/**
 * The phone comes from the selector, not from the raw field: null falls back to the customer's own
 * number, while a field that was emptied stays ''.
 */
const deposit = relaxed<OrderConfirmStore>()({ kind: kindQL, isCommit: 'isCommit', tailNoticeMobile: tailNoticeMobileQL, onChange: noop });

interface Props extends Relaxed<typeof deposit> {
  store: TradeConfirmItem;
  /**
   * Of this store alone; StoreSummary passes 0 as long as no freight is known.
   */
  freight: number;
}

/** What a booking sale costs now and later, and the buyer's consent to it. */
export const Deposit = Relax(({ relaxProps: { kind, isCommit, tailNoticeMobile, onChange }, store, freight }: Props) => {
  // With no store there is no line, and the empty object keeps this from throwing.
  const { earnestPrice, swellPrice, tailStartTime } = kind.line ?? {};
  // The balance takes off swellPrice, not earnestPrice: a sum of 100 with a deposit of 20 that
  // counts for 30 leaves 70. A swellPrice above the sum shows 0, not a negative amount.
  return (
    <>
      <FormInput
        label="尾款通知手机号"
        placeholder="点击输入，手机号"
        type="mobile"
        defaultValue={tailNoticeMobile}
        textAlignRight={{ textAlign: 'right' }}
        onChange={(phone) => onChange({ tailNoticeMobile: phone })}
      />
      <Fact label="定金">¥{addZero(earnestPrice)}</Fact>
      <Fact label="定金膨胀">¥{addZero(swellPrice)}</Fact>
      <Fact label="尾款">¥{addZero(Math.max(0, sub(storeSum(store, freight), swellPrice)))}</Fact>
      <Fact label="">{formatMonthMinZh(tailStartTime)}开始支付尾款</Fact>
      <FormSwitch label="同意支付定金" value={isCommit} onChange={(isOn) => onChange({ isCommit: isOn })} />
      <Text style={styles.note}>预售商品，定金不退噢</Text>
    </>
  );
}, deposit);

const styles = StyleSheet.create({
  note: { paddingHorizontal: theme.space.lg, paddingVertical: theme.space.sm, fontSize: theme.font.sm, color: theme.color.textThird },
});
