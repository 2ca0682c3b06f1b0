import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { theme } from '../../core/layout';
import { goBack } from '../../core/pages';
import { Header } from './header';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';

interface Props {
  /** Without the back arrow the field starts at the edge. */
  canGoBack?: boolean;
  /** Beside the field. */
  right?: ReactNode;
  /** The field. */
  children: ReactNode;
}

/** A page's head with a search field in place of the title. */
export const SearchHeader = ({ canGoBack = true, right, children }: Props) => (
  <Header
    renderLeft={() => null}
    renderTitle={() => (
      <View style={[styles.bar, !canGoBack && styles.inset, !right && styles.insetRight]}>
        {canGoBack ? (
          <Touch aria-label="返回" onPress={goBack} style={styles.back}>
            <Icon name="chevron-back" size={24} />
          </Touch>
        ) : null}
        {children}
        {right}
      </View>
    )}
  />
);

const styles = StyleSheet.create({
  bar: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  inset: { paddingLeft: theme.space.md },
  insetRight: { paddingRight: theme.space.md },
  back: { width: theme.touch, height: theme.touch, alignItems: 'center', justifyContent: 'center' },
});
