import { StatusBar } from 'expo-status-bar';
import { useEffect } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';

import { maskedAccount } from '../../../api/customers/rules';
import { unAuthRoutes } from '../../../core/access';
import { globals } from '../../../core/globals';
import { theme } from '../../../core/layout';
import { isLoginOrNotOpen, useCustomerId } from '../../../core/login-state';
import { msg } from '../../../core/msg';
import type { Opening } from '../../../core/page';
import { goTo } from '../../../core/pages';
import { Relax, relaxed, type Relaxed } from '../../../core/quorra';
import { deviceEvents } from '../../../platform/device-events';
import { Icon } from '../../../zokit/basic/icon';
import { Touch } from '../../../zokit/basic/touch';
import { Avatar } from '../../../zokit/biz/avatar';
import { MessageIcon } from '../../../zokit/biz/message-icon';
import { LoadFailed } from '../../../zokit/page/load-failed';
import { useTopSpace } from '../../../zokit/page/safe-area';
import type { UserCenterStore } from '../store';

/** Stays on top while the rest scrolls, and has a ground as soon as something goes under it. */
export const MessageBar = ({ scrolled }: { scrolled: Animated.Value }) => (
  <View style={[styles.bar, { paddingTop: useTopSpace() }]}>
    <StatusBar style="dark" />
    <Animated.View
      style={[styles.ground, { opacity: scrolled.interpolate({ inputRange: [0, theme.space.xl], outputRange: [0, 1], extrapolate: 'clamp' }) }]}
    />
    <MessageIcon />
  </View>
);

const askForLogin = (): void => msg.emit('loginModal:toggleVisible');

const table = relaxed<UserCenterStore>()({ customer: 'customer' });

/** Who is logged in, or the way to the login. */
export const UserCenterHeader = Relax(({ opening, relaxProps }: Relaxed<typeof table> & { opening: Opening }) => {
  const customerId = useCustomerId();
  const customer = relaxProps.customer?.customerId === customerId ? relaxProps.customer : undefined;
  useEffect(
    () =>
      deviceEvents.on('displayLogin', () => {
        // The login page needs no dialog over it.
        if (!isLoginOrNotOpen() && !(globals.currentRouteName in unAuthRoutes)) askForLogin();
      }),
    [],
  );
  if (customerId && !customer && opening.phase === 'failed') {
    return (
      <View style={styles.failed}>
        <LoadFailed isLine onRetry={opening.retry} />
      </View>
    );
  }
  return (
    <Touch aria-label={customerId ? '基础信息' : '登录/注册'} onPress={() => (customerId ? goTo('UserInfo') : askForLogin())} style={styles.user}>
      <Avatar src={customer?.headImg} size={AVATAR} />
      <View style={styles.names}>
        <Text numberOfLines={1} style={styles.name}>
          {customerId ? customer?.customerName : '登录/注册 >'}
        </Text>
        {customer?.customerAccount ? <Text style={styles.account}>{maskedAccount(customer.customerAccount)}</Text> : null}
      </View>
      {customerId ? <Icon name="chevron-forward" color={theme.color.textSecond} /> : null}
    </Touch>
  );
}, table);

const AVATAR = 64;

const styles = StyleSheet.create({
  bar: { alignItems: 'flex-end', paddingHorizontal: theme.space.sm },
  ground: { ...StyleSheet.absoluteFill, borderBottomWidth: StyleSheet.hairlineWidth, borderColor: theme.color.line, backgroundColor: theme.color.card },
  user: { flexDirection: 'row', alignItems: 'center', gap: theme.space.lg, paddingHorizontal: theme.space.xl, paddingBottom: theme.space.sm },
  failed: { height: AVATAR + theme.space.sm, justifyContent: 'center' },
  names: { flex: 1, gap: theme.space.xs },
  name: { fontSize: theme.font.xxl, lineHeight: 30, fontWeight: '600', color: theme.color.text },
  account: { fontSize: theme.font.md, color: theme.color.textSecond },
});
