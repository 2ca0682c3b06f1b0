import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { levelDiscountText } from '../../api/stores/rules';
import { theme } from '../../core/layout';
import { SectionTitle } from '../basic/section-title';

/** What members of a merchant's store get. */
export const merchantRights =
  '成为该店铺的会员，可以享受该店铺会员等级对应的商品折扣率，当商家未按照会员等级设置价格或者单独指定了您的采购价时，商品折扣率不生效。';

export interface LevelRow {
  name?: string;
  /** Fraction of the price that is paid. */
  discount?: number;
  /** What reaches the level. */
  terms?: string;
}

interface Props {
  text: string;
  levels: readonly LevelRow[];
  /** Heads the terms of the levels; without it the table has none. */
  termsTitle?: string;
  /** In place of the levels, when they could not be had. */
  children?: ReactNode;
}

/** A store's member levels. */
export const MemberRights = ({ text, levels, termsTitle, children }: Props) => {
  const line = ({ name, discount, terms }: Record<keyof LevelRow, string>, place = -1) => {
    const isHead = place < 0;
    const style = [styles.cell, isHead && styles.head];
    return (
      <View key={place} style={[styles.line, isHead && styles.headLine]}>
        <Text numberOfLines={1} style={style}>
          {name}
        </Text>
        <Text style={[style, styles.middle]}>{discount}</Text>
        {termsTitle ? <Text style={[style, styles.last]}>{terms}</Text> : null}
      </View>
    );
  };
  return (
    <View style={styles.card}>
      <SectionTitle title="会员权益" />
      <Text style={styles.text}>{text}</Text>
      {children ?? (
        <View style={styles.table}>
          {line({ name: '会员等级', discount: '折扣', terms: termsTitle ?? '' })}
          {levels.map(({ name = '', discount, terms = '' }, place) =>
            line({ name, discount: discount === undefined ? '' : levelDiscountText(discount), terms }, place),
          )}
        </View>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  card: { gap: theme.space.md, padding: theme.space.lg, borderRadius: theme.radius.lg, backgroundColor: theme.color.card },
  text: { fontSize: theme.font.md, lineHeight: 21, color: theme.color.textSecond },
  table: { borderWidth: StyleSheet.hairlineWidth, borderColor: theme.color.line, borderRadius: theme.radius.md, overflow: 'hidden' },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.sm,
    minHeight: theme.touch,
    paddingHorizontal: theme.space.md,
    paddingVertical: theme.space.sm,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: theme.color.line,
  },
  headLine: { borderTopWidth: 0, backgroundColor: theme.color.mainLight },
  cell: { flex: 1, fontSize: theme.font.md, lineHeight: 20, color: theme.color.text },
  head: { fontWeight: '600', color: theme.color.mainDark },
  middle: { flex: 0.6, textAlign: 'center' },
  last: { flex: 1.4, textAlign: 'right' },
});
