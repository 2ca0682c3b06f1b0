import { StyleSheet, Text, View } from 'react-native';

import { pointsMoney } from '../../api/orders/sums';
import { globals } from '../../core/globals';
import { theme } from '../../core/layout';
import { addZero } from '../../core/util';
import { ValidConst } from '../../core/valid';
import { cleanNumber } from '../form/clean';
import { FormInput, FormSwitch } from '../form/form';

interface Props {
  /** Points that the buyer holds. */
  held: number;
  /** The most that this order can use. */
  most: number;
  /** What the buyer has to hold more of before any can be used; absent when that is the case. */
  lacks?: number;
  isOn: boolean;
  /** As typed. */
  typed: string;
  used: number;
  onSwitch: (isOn: boolean) => void;
  onType: (text: string) => void;
}

const money = (points: number): string => `¥${addZero(pointsMoney(points))}`;

/** Pays part of an order with points. */
export const PointsBox = ({ held, most, lacks, isOn, typed, used, onSwitch, onType }: Props) => {
  const isUsable = lacks === undefined;
  // More would be no use, also if a coupon has left less to pay.
  const capped = (text: string) => (Number(text) > most ? String(most) : text);
  return (
    <View>
      <FormSwitch label="使用积分" value={isOn && isUsable} disabled={!isUsable || !most} onChange={onSwitch} />
      {isOn ? (
        <FormInput
          label="使用"
          aria-label="使用积分数"
          placeholder="输入积分"
          autoFocus={globals.keyBoardShow}
          keyboardType="number-pad"
          defaultValue={capped(typed)}
          clean={(text) => capped(cleanNumber(text))}
          onChange={onType}
        >
          <Text style={styles.text}>{`积分\u00a0抵扣${money(used)}`}</Text>
        </FormInput>
      ) : null}
      {isOn && typed && !ValidConst.number.test(typed) ? (
        <Text role="alert" style={[styles.text, styles.hint, { color: theme.color.danger }]}>
          请填写正确的积分
        </Text>
      ) : null}
      <Text style={[styles.text, styles.hint]}>
        {`共${held}积分\u00a0`}
        {isUsable ? `最多可用${most}积分抵扣${money(most)}` : `达到${lacks}积分后可用于下单抵扣`}
      </Text>
    </View>
  );
};

const styles = StyleSheet.create({
  text: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textSecond },
  hint: { paddingHorizontal: theme.space.lg, paddingVertical: theme.space.sm, color: theme.color.textThird },
});
