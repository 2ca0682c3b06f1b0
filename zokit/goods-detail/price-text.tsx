import { StyleSheet, Text } from 'react-native';

import { theme } from '../../core/layout';

interface Props {
  /** An amount behind its sign, as "¥12.80", or any other text. */
  text: string;
  /** For prices side by side. */
  isSmall?: boolean;
}

/** A price that stands out from afar by its whole part. */
export const PriceText = ({ text, isSmall }: Props) => {
  const [, sign = '', whole = text, decimals = ''] = /^([¥￥])(\d+)(\.\d+)$/.exec(text) ?? [];
  return (
    <Text style={styles.price}>
      {sign}
      <Text style={isSmall ? styles.small : styles.whole}>{whole}</Text>
      {decimals}
    </Text>
  );
};

/** What a price is compared with. */
export const LinePrice = ({ text }: { text: string }) => <Text style={styles.line}>{text}</Text>;

const styles = StyleSheet.create({
  price: { fontSize: theme.font.md, fontWeight: '700', color: theme.color.price },
  whole: { fontSize: 28, lineHeight: 34 },
  small: { fontSize: theme.font.xl, lineHeight: 24 },
  line: { fontSize: theme.font.sm, color: theme.color.textThird, textDecorationLine: 'line-through' },
});
