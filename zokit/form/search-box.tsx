import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { goTo } from '../../core/pages';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';

interface FrameProps {
  /** Its colour, where the usual grey would not stand out. */
  color?: string;
  children: ReactNode;
}

/** The rounded frame of a search field. */
export const SearchFrame = ({ color = theme.color.fill, children }: FrameProps) => (
  <View style={[styles.frame, { backgroundColor: color }]}>
    <Icon name="search" size={16} color={theme.color.textThird} />
    {children}
  </View>
);

interface BoxProps extends Pick<FrameProps, 'color'> {
  /** The words of the present search. */
  queryString?: string;
  /** Stands there without any. */
  hint?: string;
  /** Opens the search for goods unless given. */
  onPress?: () => void;
}

/** Looks like a search field, and leads to the search page. */
export const SearchBox = ({
  queryString,
  hint = '搜索商品',
  color,
  onPress = () => goTo('Search', queryString === undefined ? {} : { queryString }),
}: BoxProps) => (
  <Touch aria-label={queryString ? `${hint}，${queryString}` : hint} reach={4} onPress={onPress} style={styles.box}>
    <SearchFrame color={color}>
      <Text allowFontScaling={false} numberOfLines={1} style={[styles.words, !queryString && { color: theme.color.textThird }]}>
        {queryString || hint}
      </Text>
    </SearchFrame>
  </Touch>
);

const styles = StyleSheet.create({
  box: { flex: 1, flexDirection: 'row' },
  frame: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    height: 36,
    paddingHorizontal: theme.space.md,
    borderRadius: theme.radius.round,
  },
  words: { flex: 1, fontSize: theme.font.md, color: theme.color.text },
});
