import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { shopDate } from '../../core/shop-date';
import { Gradient } from '../../zokit/basic/gradient';
import { Icon } from '../../zokit/basic/icon';

const weekdays = ['周一', '周二', '周三', '周四', '周五', '周六', '周日'];

const twoDigits = (day: number): string => String(day).padStart(2, '0');

interface Props {
  signed: readonly number[];
  /** Shown on signed days. */
  points: number | null;
}

/** The present month, by the shop's clock. Weeks start on Monday. */
export const Calendar = ({ signed, points }: Props) => {
  const first = shopDate().startOf('month');
  const blanks = (first.day() + 6) % 7;
  const days = Array.from({ length: first.daysInMonth() }, (_, index) => index + 1);
  return (
    <View style={styles.grid}>
      {weekdays.map((name) => (
        <Text key={name} allowFontScaling={false} style={[styles.cell, styles.weekday]}>
          {name}
        </Text>
      ))}
      {Array.from({ length: blanks }, (_, index) => (
        <View key={-index} style={styles.cell} />
      ))}
      {days.map((day) => {
        const isSigned = signed.includes(day);
        return (
          <View key={day} accessible aria-label={`${day}日${isSigned ? '已签' : ''}`} style={styles.cell}>
            {isSigned ? (
              <Gradient colors={['#ffb15c', theme.color.main]} direction="down" style={styles.day}>
                {points === null ? null : (
                  <Text allowFontScaling={false} style={styles.points}>
                    {points}
                  </Text>
                )}
                <Text allowFontScaling={false} style={styles.signed}>
                  已签
                </Text>
              </Gradient>
            ) : (
              <View style={[styles.day, styles.open]}>
                <Icon name="server-outline" size={14} color="#e6b877" />
                <Text allowFontScaling={false} style={styles.number}>
                  {twoDigits(day)}
                </Text>
              </View>
            )}
          </View>
        );
      })}
    </View>
  );
};

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: '14.28%', padding: 3 },
  weekday: { paddingVertical: theme.space.sm, textAlign: 'center', fontSize: theme.font.sm, color: theme.color.textThird },
  day: { height: 46, alignItems: 'center', justifyContent: 'center', gap: 2, borderRadius: theme.radius.md },
  open: { borderWidth: 1, borderColor: theme.color.line, backgroundColor: theme.color.card },
  points: { fontSize: theme.font.md, lineHeight: 18, fontWeight: '700', color: theme.color.onMain },
  signed: { fontSize: theme.font.xs, lineHeight: 14, color: theme.color.onMain },
  number: { fontSize: theme.font.sm, lineHeight: 16, color: theme.color.textSecond },
});
