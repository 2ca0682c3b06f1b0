import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../../../core/layout';
import { useCustomerId } from '../../../../core/login-state';
import { msg } from '../../../../core/msg';
import { goTo } from '../../../../core/pages';
import { Gradient } from '../../../../zokit/basic/gradient';
import { Icon } from '../../../../zokit/basic/icon';
import { PillButton } from '../../../../zokit/basic/pill-button';
import { Touch } from '../../../../zokit/basic/touch';
import { Avatar } from '../../../../zokit/biz/avatar';
import { LevelBadge } from '../../../../zokit/biz/level-badge';
import { LoadFailed } from '../../../../zokit/page/load-failed';
import { useActions, usePage } from '../actions';

const askForLogin = () => msg.emit('loginModal:toggleVisible');

/** Who spends points here, and how many there are. */
export const PointsMemberHeader = () => {
  const customerId = useCustomerId();
  const { customerInfo, hasCustomerFailed } = usePage(({ main }) => ({ customerInfo: main.customerInfo, hasCustomerFailed: main.hasCustomerFailed }));
  const { loadMissing } = useActions();
  // After a logout the page still knows who has left.
  const customer = customerInfo && customerInfo.customerId === customerId ? customerInfo : undefined;
  const points = customerId && !customer ? undefined : (customer?.pointsAvailable ?? 0);
  return (
    <View>
      <Gradient colors={theme.gradientHead} style={styles.band}>
        <Avatar src={customer?.headImg} size={48} />
        {customerId ? (
          <>
            <Text numberOfLines={1} style={styles.name}>
              {customer?.customerName}
            </Text>
            <LevelBadge rankBadgeImg={customer?.rankBadgeImg} customerLevelName={customer?.customerLevelName} />
          </>
        ) : (
          <Touch reach={12} onPress={askForLogin}>
            <Text style={styles.name}>{'登录/注册\u00a0>'}</Text>
          </Touch>
        )}
      </Gradient>
      <View style={styles.card}>
        {customerId && !customer && hasCustomerFailed ? (
          <LoadFailed isLine onRetry={loadMissing} />
        ) : (
          <>
            <Icon name="server" size={20} color="#ffb400" />
            <Text allowFontScaling={false} style={styles.unit}>
              <Text style={styles.points}>{points}</Text> 积分
            </Text>
          </>
        )}
        <View style={styles.space} />
        <PillButton text="兑换记录" onClick={() => (customerId ? goTo('PointsOrderList') : askForLogin())} />
      </View>
    </View>
  );
};

const BAND = 112;
const CARD = 64;

const styles = StyleSheet.create({
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.md,
    height: BAND,
    paddingHorizontal: theme.space.xl,
    paddingBottom: CARD / 2,
    borderBottomLeftRadius: theme.radius.lg,
    borderBottomRightRadius: theme.radius.lg,
  },
  name: { flexShrink: 1, fontSize: theme.font.xl, lineHeight: 24, fontWeight: '700', color: theme.color.onMain },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.sm,
    height: CARD,
    marginTop: -CARD / 2,
    marginHorizontal: theme.space.md,
    paddingHorizontal: theme.space.lg,
    borderRadius: theme.radius.lg,
    backgroundColor: theme.color.card,
  },
  unit: { fontSize: theme.font.sm, color: theme.color.textSecond },
  points: { fontSize: theme.font.xxl, fontWeight: '700', color: theme.color.text },
  space: { flex: 1 },
});
