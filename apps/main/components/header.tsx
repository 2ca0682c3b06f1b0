import { StatusBar } from 'expo-status-bar';
import { Image, StyleSheet, Text, View } from 'react-native';

import { messageBadge } from '../../../api/messages/rules';
import { theme } from '../../../core/layout';
import { dealNotLogin } from '../../../core/login-state';
import { Relax, relaxed } from '../../../core/quorra';
import { Icon } from '../../../zokit/basic/icon';
import { useTopSpace } from '../../../zokit/page/safe-area';
import { SearchBox } from '../../../zokit/form/search-box';
import { Touch } from '../../../zokit/basic/touch';
import type { AppStore } from '../store';

const relaxProps = relaxed<AppStore>()({ noticeNum: 'noticeNum', preferentialNum: 'preferentialNum' });

/** The client's logo, the way to the search, and the buyer's messages. */
export const HomeHeader = Relax(({ relaxProps: unread }) => {
  const badge = messageBadge(unread);
  return (
    <View style={[styles.bar, { paddingTop: useTopSpace() + theme.space.xs }]}>
      <StatusBar style="dark" />
      <Image source={require('../../../assets/icon.png')} alt="Kestrova" style={styles.logo} />
      <SearchBox color={theme.color.card} />
      <Touch
        aria-label={badge ? `消息，${badge}条未读` : '消息'}
        onPress={() => dealNotLogin('PushCenter')}
        style={styles.messages}
      >
        <Icon name="chatbubble-ellipses-outline" size={24} />
        {badge ? (
          <View style={styles.badge}>
            <Text allowFontScaling={false} style={styles.count}>
              {badge}
            </Text>
          </View>
        ) : null}
      </Touch>
    </View>
  );
}, relaxProps);

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: theme.space.md, paddingLeft: 14, paddingBottom: theme.space.xs },
  logo: { width: 32, height: 32, borderRadius: theme.radius.md },
  messages: { width: theme.touch + theme.space.sm, height: theme.touch, alignItems: 'center', justifyContent: 'center' },
  badge: {
    position: 'absolute',
    top: 4,
    left: 28,
    minWidth: 16,
    height: 16,
    paddingHorizontal: 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: theme.radius.md,
    backgroundColor: theme.color.danger,
  },
  count: { fontSize: 10, lineHeight: 14, fontWeight: '600', color: theme.color.onMain },
});
