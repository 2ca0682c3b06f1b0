import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import type { TradeItem } from '../../api/orders/records';
import { theme } from '../../core/layout';
import { Card, CardFoot, CardHead, type CardHeadProps } from '../basic/card';
import { PillButton } from '../basic/pill-button';
import { Touch } from '../basic/touch';
import { GoodsLine } from '../biz/goods-line';

interface Props<A extends string> extends CardHeadProps {
  /** What the order is about: `FewLines`, `GoodsPictures`, or the like. */
  children: ReactNode;
  /** Opens the order, if there is more to see of it. */
  onOpen?: () => void;
  /** At the bottom left: what it costs, how much time is left. */
  left?: ReactNode;
  /** At the bottom right, before the buttons: a `Tag`. */
  right?: ReactNode;
  /** What can be done now, by the texts of the buttons. */
  actions?: readonly A[];
  /** The one that the order waits for. */
  mainAction?: A;
  /** May answer a promise: the button takes no second press until then. */
  onAction?: (action: A) => unknown;
}

/** An order in a list. */
export const OrderCard = <A extends string>({ children, onOpen, left, right, actions = [], mainAction, onAction, ...head }: Props<A>) => (
  <Card>
    {head.onPress ? <CardHead {...head} /> : null}
    <Touch disabled={!onOpen} role={onOpen ? 'button' : 'none'} onPress={onOpen}>
      {head.onPress ? null : <CardHead {...head} />}
      {children}
    </Touch>
    {left || right || actions.length ? (
      <CardFoot left={left}>
        {right}
        {actions.map((action) => (
          <PillButton key={action} text={action} isMain={action === mainAction} isSlim={actions.length > 3} onClick={() => onAction?.(action)} />
        ))}
      </CardFoot>
    ) : null}
  </Card>
);

interface LinesProps {
  /** Of all lines, gifts included; the first four show. */
  lines: readonly TradeItem[];
  withCount?: boolean;
}

/** The goods of an order, one below the other. */
export const FewLines = ({ lines, withCount = true }: LinesProps) => (
  <>
    {lines.slice(0, 4).map(({ pic, skuName, specDetails, num, unit }, place) => (
      <GoodsLine key={place} isSmall picture={pic} name={skuName} spec={specDetails} num={withCount ? num : null} unit={unit} />
    ))}
  </>
);

/** What else a card tells of its order, in a line of small letters. */
export const OrderNote = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={styles.note}>
    <Text style={styles.label}>{label}</Text>
    <Text numberOfLines={1} style={styles.text}>
      {children}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  note: { flexDirection: 'row', gap: theme.space.sm, paddingHorizontal: theme.space.lg, paddingBottom: theme.space.sm },
  label: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textThird },
  text: { flex: 1, fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textSecond },
});
