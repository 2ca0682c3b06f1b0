import { NavigationContext } from '@react-navigation/native';
import { useContext } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../core/layout';
import { msg } from '../core/msg';
import { Icon, type IconName } from '../zokit/basic/icon';
import { Touch } from '../zokit/basic/touch';

interface Choice {
  label: string;
  onPress: () => void;
}

interface Props {
  icon: IconName;
  title: string;
  text: string;
  /** What can be done about it, the best thing first. */
  actions?: readonly Choice[];
}

/** The way back, if there is one: not from a tab, nor from the page that the client began with. */
export const useWayBack = (): readonly Choice[] =>
  useContext(NavigationContext)?.canGoBack() ? [{ label: '返回', onPress: () => msg.emit('router: back') }] : [];

/** Fills a page that can't show what it should. */
export const Notice = ({ icon, title, text, actions = [] }: Props) => (
  <View style={styles.page}>
    <Icon name={icon} size={56} color={theme.color.textDisabled} />
    <Text role="heading" style={styles.title}>
      {title}
    </Text>
    <Text style={styles.text}>{text}</Text>
    {actions.map(({ label, onPress }, place) => (
      <Touch key={label} onPress={onPress} style={[styles.button, place === 0 && { backgroundColor: theme.color.main }]}>
        <Text style={[styles.label, place === 0 && { color: theme.color.onMain }]}>{label}</Text>
      </Touch>
    ))}
  </View>
);

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: theme.space.sm,
    padding: theme.space.xxl,
    // Clear of the tip that often comes along, which lies just above the middle.
    paddingTop: 140,
    backgroundColor: theme.color.page,
  },
  title: { marginTop: theme.space.sm, fontSize: theme.font.title, fontWeight: '600', color: theme.color.text },
  text: {
    marginBottom: theme.space.lg,
    fontSize: theme.font.md,
    lineHeight: 20,
    textAlign: 'center',
    color: theme.color.textThird,
  },
  button: {
    minWidth: 160,
    height: theme.touch,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: theme.radius.round,
  },
  label: { fontSize: theme.font.lg, color: theme.color.textSecond },
});
