import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';
import type { Amount } from '../../core/util';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';
import { ZOImage } from '../media/image';

interface LineProps {
  picture?: string | null;
  name?: string | null;
  /** Before the name, as a `Tag`. */
  tag?: ReactNode;
  /** At the right of the name. */
  state?: string;
  spec?: string | null;
  /** Further rows below the spec. */
  children?: ReactNode;
  /** At the foot: a `Price` or a text. */
  price?: ReactNode;
  /** At its right: how many there are, if that is known. */
  num?: Amount;
  unit?: string | null;
  /** In their place: another text, a stepper or a button. */
  count?: ReactNode;
  /** With a smaller picture and less room for the name, for cards that show several. */
  isSmall?: boolean;
}

/** One goods of an order, return, plan or purchase. Its card is pressed as a whole. */
export const GoodsLine = ({ picture, name, tag, state, spec, children, price, num, unit, count, isSmall }: LineProps) => {
  const size = isSmall ? SMALL : LARGE;
  const right = count || (num === undefined || num === null || num === '' ? null : `x${num}${unit ?? ''}`);
  return (
    <View style={[styles.line, isSmall && { paddingVertical: theme.space.sm }]}>
      <ZOImage src={picture} width={size} height={size} resizeMode="cover" style={styles.picture} />
      <View style={[styles.texts, { minHeight: size }]}>
        <View style={styles.row}>
          {tag}
          <Text numberOfLines={isSmall && spec ? 1 : 2} style={styles.name}>
            {name}
          </Text>
          {state ? <Text style={styles.state}>{state}</Text> : null}
        </View>
        {spec ? (
          <Text numberOfLines={1} style={styles.note}>
            {spec}
          </Text>
        ) : null}
        {children}
        {price || right ? (
          <View style={styles.foot}>
            <View style={styles.price}>{typeof price === 'string' ? <Text style={styles.amount}>{price}</Text> : price}</View>
            {typeof right === 'string' ? <Text style={styles.note}>{right}</Text> : right}
          </View>
        ) : null}
      </View>
    </View>
  );
};

interface PicturesProps {
  /** Gifts included; the first four show, a single one with its name. */
  lines: readonly { readonly pic?: string | null; readonly skuName?: string | null }[];
  /** At the right, as the number of lines. */
  text?: ReactNode;
  /** What a press leads to, for screen readers. */
  label?: string;
  onPress?: () => void;
}

/** The goods of an order as a row of pictures that leads to all of them. */
export const GoodsPictures = ({ lines, text, label = '商品清单', onPress }: PicturesProps) => (
  <Touch
    disabled={!onPress}
    aria-label={[label, lines.length === 1 && lines[0]!.skuName, `共${lines.length}种`].filter(Boolean).join('，')}
    onPress={onPress}
    style={styles.pictures}
  >
    {lines.slice(0, 4).map(({ pic }, place) => (
      <View key={place} style={styles.square}>
        <ZOImage src={pic} width="100%" height="100%" resizeMode="cover" style={styles.picture} />
      </View>
    ))}
    {lines.length === 1 ? (
      <Text numberOfLines={2} style={styles.onlyName}>
        {lines[0]!.skuName}
      </Text>
    ) : null}
    <View style={styles.all}>
      <Text allowFontScaling={false} style={styles.note}>
        {text}
      </Text>
      {onPress ? <Icon name="chevron-forward" size={14} color={theme.color.textThird} /> : null}
    </View>
  </Touch>
);

const LARGE = 80;
const SMALL = 60;

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: theme.space.md, paddingHorizontal: theme.space.lg, paddingVertical: theme.space.md },
  picture: { borderRadius: theme.radius.md },
  texts: { flex: 1, minWidth: 0, gap: 2 },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: theme.space.xs },
  name: { flex: 1, fontSize: theme.font.md, lineHeight: 19, color: theme.color.text },
  state: { fontSize: theme.font.sm, lineHeight: 19, color: theme.color.textSecond },
  note: { fontSize: theme.font.sm, lineHeight: 16, color: theme.color.textThird },
  // On narrow phones a stepper goes below the price rather than cut it.
  foot: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', justifyContent: 'flex-end', gap: theme.space.sm, marginTop: 'auto' },
  price: { flexGrow: 1, maxWidth: '100%' },
  amount: { fontSize: theme.font.lg, fontWeight: '700', color: theme.color.price },
  pictures: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.sm,
    paddingHorizontal: theme.space.lg,
    paddingVertical: theme.space.sm,
  },
  // Narrow phones have less than their full size.
  square: { flexShrink: 1, width: SMALL, aspectRatio: 1, overflow: 'hidden', borderRadius: theme.radius.md },
  onlyName: { flex: 1, marginLeft: theme.space.xs, fontSize: theme.font.md, lineHeight: 19, color: theme.color.text },
  all: { flexDirection: 'row', alignItems: 'center', marginLeft: 'auto', gap: 2 },
});
