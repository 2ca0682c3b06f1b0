import { Text, View } from 'react-native';

import { theme } from '../core/layout';
import { msg } from '../core/msg';
import { Icon, type IconName } from '../zokit/icon';
import { Touch } from '../zokit/touch';

interface Props {
  icon: IconName;
  title: string;
  text: string;
  /** What can be done about it, the best thing first. */
  actions?: readonly { label: string; onPress: () => void }[];
}

export const goBack = { label: '返回', onPress: () => msg.emit('router: back') };

/** Fills a page that can't show what it should. */
export const Notice = ({ icon, title, text, actions = [] }: Props) => (
  <View
    style={{
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      padding: theme.space.xxl,
      gap: theme.space.sm,
      backgroundColor: theme.color.page,
    }}
  >
    <Icon name={icon} size={56} color={theme.color.textDisabled} />
    <Text role="heading" style={{ marginTop: theme.space.sm, fontSize: theme.font.title, fontWeight: '600', color: theme.color.text }}>
      {title}
    </Text>
    <Text style={{ marginBottom: theme.space.lg, fontSize: theme.font.md, lineHeight: 20, textAlign: 'center', color: theme.color.textThird }}>
      {text}
    </Text>
    {actions.map(({ label, onPress }, place) => (
      <Touch
        key={label}
        onPress={onPress}
        style={{
          minWidth: 160,
          height: theme.touch,
          alignItems: 'center',
          justifyContent: 'center',
          borderRadius: theme.radius.round,
          backgroundColor: place ? undefined : theme.color.main,
        }}
      >
        <Text style={{ fontSize: theme.font.lg, color: place ? theme.color.textSecond : theme.color.onMain }}>{label}</Text>
      </Touch>
    ))}
  </View>
);
