import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../core/layout';
import { msg } from '../core/msg';
import { Header } from './header';
import { Icon } from './icon';
import { Touch } from './touch';

interface HeaderProps {
  /** Without the back arrow the field starts at the edge. */
  canGoBack?: boolean;
  /** Beside the field. */
  right?: ReactNode;
  /** The field. */
  children: ReactNode;
}

/** A page's head with a search field in place of the title. */
export const SearchHeader = ({ canGoBack = true, right, children }: HeaderProps) => (
  <Header
    renderLeft={() => null}
    renderTitle={() => (
      <View style={[styles.bar, !canGoBack && styles.inset, !right && styles.insetRight]}>
        {canGoBack ? (
          <Touch aria-label="返回" onPress={() => msg.emit('router: back')} style={styles.back}>
            <Icon name="chevron-back" size={24} />
          </Touch>
        ) : null}
        {children}
        {right}
      </View>
    )}
  />
);

/** The rounded frame of a search field. */
export const SearchFrame = ({ children }: { children: ReactNode }) => (
  <View style={styles.frame}>
    <Icon name="search" size={16} color={theme.color.textThird} />
    {children}
  </View>
);

/** Looks like a search field, and leads to the search page with the words of the present search. */
export const SearchBox = ({ queryString }: { queryString?: string }) => (
  <Touch
    aria-label={queryString ? `搜索商品，${queryString}` : '搜索商品'}
    reach={4}
    onPress={() => msg.emit('router: goToNext', { routeName: 'Search', ...(queryString !== undefined && { queryString }) })}
    style={styles.box}
  >
    <SearchFrame>
      <Text numberOfLines={1} style={[styles.words, !queryString && { color: theme.color.textThird }]}>
        {queryString || '搜索商品'}
      </Text>
    </SearchFrame>
  </Touch>
);

const styles = StyleSheet.create({
  bar: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  inset: { paddingLeft: theme.space.md },
  insetRight: { paddingRight: theme.space.md },
  back: { width: theme.touch, height: theme.touch, alignItems: 'center', justifyContent: 'center' },
  box: { flex: 1, flexDirection: 'row' },
  frame: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    height: 36,
    paddingHorizontal: theme.space.md,
    borderRadius: theme.radius.round,
    backgroundColor: theme.color.fill,
  },
  words: { flex: 1, fontSize: theme.font.md, color: theme.color.text },
});
