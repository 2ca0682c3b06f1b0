import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { goBack } from '../../core/pages';
import { Header } from './header';
import { Icon, type IconName } from '../basic/icon';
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

interface ButtonProps {
  text: string;
  icon?: IconName;
  /** What the page is there for. */
  isMain?: boolean;
  /** What it leads to has been set, as filters. */
  isOn?: boolean;
  onPress: () => void;
}

/** Stands beside the field. */
export const SearchHeaderButton = ({ text, icon, isMain, isOn, onPress }: ButtonProps) => (
  <Touch onPress={onPress} style={styles.button}>
    <Text allowFontScaling={false} style={isMain ? styles.main : [styles.text, isOn && styles.on]}>
      {text}
    </Text>
    {icon ? <Icon name={icon} size={14} color={isOn ? theme.color.main : theme.color.text} /> : null}
  </Touch>
);

const styles = StyleSheet.create({
  bar: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  inset: { paddingLeft: theme.space.md },
  insetRight: { paddingRight: theme.space.md },
  button: { flexDirection: 'row', alignItems: 'center', gap: 2, height: theme.touch, paddingHorizontal: theme.space.md },
  text: { fontSize: theme.font.md, color: theme.color.text },
  on: { color: theme.color.main },
  main: { fontSize: theme.font.lg, color: theme.color.main },
  back: { width: theme.touch, height: theme.touch, alignItems: 'center', justifyContent: 'center' },
});
