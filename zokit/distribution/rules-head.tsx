import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { screenWidth, theme } from '../../core/layout';
import { useAction } from '../basic/action';
import { Touch } from '../basic/touch';
import { ZOImage } from '../media/image';

interface Props {
  picture?: string;
  /** Of the picture; it is `HEAD_WIDTH` wide. */
  height: number;
  /** Shows the picture whole, whatever its shape. */
  isWhole?: boolean;
  /** In place of a missing picture. */
  children?: ReactNode;
  /** While a promise it returns is pending, further presses do nothing. */
  onRules: () => unknown;
}

/** Heads a page of the distribution programme: its picture, and the way to its rules. */
export const RulesHead = ({ picture, height, isWhole, children, onRules }: Props) => {
  const { busy, run } = useAction(onRules);
  return (
    <View style={[styles.head, { height }]}>
      {picture || !children ? <ZOImage src={picture} width={HEAD_WIDTH} height={height} resizeMode={isWhole ? 'contain' : 'cover'} /> : children}
      <Touch aria-busy={busy} reach={10} onPress={() => void run()} style={styles.rules}>
        <Text allowFontScaling={false} style={styles.text}>
          详细说明
        </Text>
      </Touch>
    </View>
  );
};

export const HEAD_WIDTH = screenWidth - 2 * theme.space.md;

const styles = StyleSheet.create({
  head: { width: HEAD_WIDTH, overflow: 'hidden', borderRadius: theme.radius.lg },
  rules: {
    position: 'absolute',
    top: theme.space.sm,
    right: theme.space.sm,
    paddingHorizontal: theme.space.sm,
    borderWidth: 1,
    borderRadius: 11,
    borderColor: theme.color.onMain,
    backgroundColor: 'rgba(0,0,0,0.15)',
  },
  text: { fontSize: theme.font.xs, lineHeight: 20, color: theme.color.onMain },
});
