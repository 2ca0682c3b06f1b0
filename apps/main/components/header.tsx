import { StatusBar } from 'expo-status-bar';
import { Image, StyleSheet, Text, View } from 'react-native';

import { messageBadge } from '../../../api/messages/rules';
import { theme } from '../../../core/layout';
import { dealNotLogin } from '../../../core/login-state';
import { msg } from '../../../core/msg';
import { Relax, relaxed } from '../../../core/quorra';
import { Icon } from '../../../zokit/icon';
import { useTopSpace } from '../../../zokit/safe-area';
import { Touch } from '../../../zokit/touch';
import type { AppStore } from '../store';

const relaxProps = relaxed<AppStore>()({ noticeNum: 'noticeNum', preferentialNum: 'preferentialNum' });

/** The client's logo, the way to the search, and the buyer's messages. */
export const HomeHeader = Relax(({ relaxProps: unread }) => {
  const badge = messageBadge(unread);
  return (
    <View style={[styles.bar, { paddingTop: useTopSpace() }]}>
      <StatusBar style="dark" />
      <Image source={require('../../../assets/icon.png')} alt="Kestrova" style={styles.logo} />
      <Touch aria-label="搜索" reach={4} onPress={() => msg.emit('router: goToNext', { routeName: 'Search' })} style={styles.search}>
        <Icon name="search" size={18} color={theme.color.main} />
        <Text allowFontScaling={false} numberOfLines={1} style={styles.hint}>
          搜索商品
        </Text>
      </Touch>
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
  bar: { flexDirection: 'row', alignItems: 'center', gap: theme.space.md, paddingLeft: 14 },
  logo: { width: 32, height: 32, borderRadius: theme.radius.md },
  search: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.sm,
    height: 36,
    marginVertical: theme.space.sm,
    paddingHorizontal: theme.space.md,
    borderRadius: theme.radius.round,
    backgroundColor: theme.color.card,
  },
  hint: { fontSize: theme.font.md, color: theme.color.textThird },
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
