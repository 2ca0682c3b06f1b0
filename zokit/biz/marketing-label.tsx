import { memo } from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import type { GrouponLabel } from '../../api/goods/records';
import { labelTags, type SkuLabels } from '../../api/goods/rules';
import { theme } from '../../core/layout';

interface Props extends Omit<SkuLabels, 'grouponLabel'> {
  /** An empty list stands for none. */
  grouponLabel?: GrouponLabel | readonly never[] | null;
  /** Makes no difference. */
  noneStock?: boolean;
  /** For every tag. */
  style?: StyleProp<ViewStyle>;
}

/** A SKU's promotion tags in one line; those that don't fit are left out whole. */
export const MarketingLabel = memo(({ grouponLabel, style, ...labels }: Props) => {
  const tags = labelTags({ ...labels, grouponLabel: grouponLabel as GrouponLabel | null }).filter(Boolean);
  return tags.length ? (
    <View style={styles.row}>
      {tags.map((tag, place) => (
        <View key={place} style={[styles.tag, style]}>
          <Text allowFontScaling={false} numberOfLines={1} style={styles.text}>
            {tag}
          </Text>
        </View>
      ))}
    </View>
  ) : null;
});
MarketingLabel.displayName = 'MarketingLabel';

/** Where the mark of the shop operator's own stores would stand; they bear none. */
export const SelfSalesLabel = () => null;

const HEIGHT = 15;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 5, height: HEIGHT, overflow: 'hidden' },
  tag: {
    height: HEIGHT,
    maxWidth: '100%',
    justifyContent: 'center',
    paddingHorizontal: 3,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 2,
    borderColor: theme.color.main,
  },
  text: { fontSize: 10, lineHeight: 13, color: theme.color.main },
});
