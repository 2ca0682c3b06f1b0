import { useEffect, useRef } from 'react';
import { StyleSheet, Text, View, type StyleProp, type TextStyle } from 'react-native';

import { theme } from '../../core/layout';
import { momentOf, shopNow } from '../../core/shop-time';
import { useClockReady } from './clock-ready';
import { timeParts } from './count-down';
import { usePresent } from './present';

interface Props {
  /** A date-time text of the shop. */
  until: string;
  /** Before the time, and gone with it. */
  label?: string;
  showTimeDays?: boolean;
  /** Each number in a box of its own. */
  squareStyle?: boolean;
  /** Not needed within another text. */
  style?: StyleProp<TextStyle>;
  /** Called with a minute to go. */
  endHandle?: () => void;
  /** Called when the moment has come. A page that was covered then hears of it back on top. */
  overHandler?: () => void;
}

const Left = ({ until, label = '', showTimeDays, squareStyle, style, endHandle, overHandler }: Props) => {
  // Until the shop's clock is known only the place is kept.
  const isKnown = useClockReady();
  // Rather a little late, or the shop would say that the moment is still to come.
  const left = usePresent(() => Math.ceil((momentOf(until) - shopNow()) / 1000));
  const before = useRef<number>(undefined);
  useEffect(() => {
    if (!isKnown) return;
    if (left === 59) endHandle?.();
    if (before.current !== undefined && before.current > 0 && left <= 0) overHandler?.();
    before.current = left;
  });

  // Nor where nobody has said when.
  if (!(left >= 0)) return null;
  const { days, hours, minutes, seconds } = timeParts(left);
  const lead = showTimeDays && days !== '00' ? `${days}天 ` : '';
  if (!squareStyle) return <Text role="timer" aria-hidden={!isKnown} style={[styles.text, style, !isKnown && styles.unknown]}>{`${label}${lead}${hours}:${minutes}:${seconds}`}</Text>;
  return (
    <View role="timer" aria-hidden={!isKnown} style={[styles.boxes, !isKnown && styles.unknown]}>
      {lead ? <Text style={styles.between}>{lead}</Text> : null}
      {[hours, minutes, seconds].map((number, place) => (
        <View key={place} style={styles.boxes}>
          {place ? <Text style={styles.between}>:</Text> : null}
          <Text allowFontScaling={false} style={styles.box}>
            {number}
          </Text>
        </View>
      ))}
    </View>
  );
};

/** The time left until a moment of the shop's clock. Another moment starts another count. */
export const ShopCountDown = (props: Props) => <Left key={props.until} {...props} />;

const styles = StyleSheet.create({
  text: { fontVariant: ['tabular-nums'] },
  unknown: { opacity: 0 },
  boxes: { flexDirection: 'row', alignItems: 'center' },
  between: { marginHorizontal: 3, fontSize: theme.font.sm, fontWeight: '700', color: theme.color.onMain },
  box: {
    minWidth: 22,
    overflow: 'hidden',
    borderRadius: theme.radius.sm,
    textAlign: 'center',
    fontSize: theme.font.sm,
    lineHeight: 20,
    fontWeight: '600',
    fontVariant: ['tabular-nums'],
    color: theme.color.price,
    backgroundColor: theme.color.card,
  },
});
