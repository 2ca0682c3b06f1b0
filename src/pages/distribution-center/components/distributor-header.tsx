import { StyleSheet, Text, View } from 'react-native';

import { isForbidden } from '../../../../api/distribution/rules';
import { theme } from '../../../../core/layout';
import { tip } from '../../../../core/msg';
import { goTo } from '../../../../core/pages';
import { copyText } from '../../../../platform/clipboard';
import { Icon } from '../../../../zokit/basic/icon';
import { Touch } from '../../../../zokit/basic/touch';
import { CustomerCard } from '../../../../zokit/distribution/customer-card';
import { useActions, usePage } from '../actions';

const copyCode = async (code: string) => tip((await copyText(code)) ? '已复制邀请码' : '复制失败');

const Pill = ({ text, color, onPress }: { text: string; color: string; onPress: () => void }) => (
  <Touch reach={10} onPress={onPress} style={[styles.pill, { backgroundColor: color }]}>
    <Text allowFontScaling={false} numberOfLines={1} style={styles.pillText}>
      {text}
    </Text>
    <Icon name="chevron-forward" size={10} color={theme.color.onMain} />
  </Touch>
);

/** Who the distributor is, and the code that others register with. */
export const DistributorHeader = () => {
  const { customerInfo, distributor, settingAndInvitor } = usePage(({ main }) => main);
  const { loads, shopClosedTip } = useActions();
  const isClosed = isForbidden(distributor);
  const { distributorLevelName, forbiddenReason, inviteCode } = distributor ?? {};
  const level = distributorLevelName || settingAndInvitor?.distributionSettingSimVO?.distributorName;
  return (
    <CustomerCard
      customer={customerInfo}
      onRetry={loads.customer}
      programme={settingAndInvitor}
      tags={
        <>
          {level ? <Pill text={level} color={theme.color.main} onPress={() => goTo('DistributionRule')} /> : null}
          {isClosed ? <Pill text="已禁用" color={theme.color.danger} onPress={shopClosedTip} /> : null}
        </>
      }
    >
      {isClosed ? (
        <Touch onPress={shopClosedTip}>
          <Text numberOfLines={1} style={styles.reason}>
            禁用原因：{forbiddenReason}
          </Text>
        </Touch>
      ) : null}
      {inviteCode ? (
        <View style={styles.code}>
          <Text style={styles.codeText}>
            我的邀请码：<Text style={styles.letters}>{inviteCode}</Text>
          </Text>
          <Touch aria-label="复制邀请码" reach={10} onPress={() => void copyCode(inviteCode)} style={styles.copy}>
            <Text allowFontScaling={false} style={styles.copyText}>
              复制
            </Text>
          </Touch>
        </View>
      ) : null}
    </CustomerCard>
  );
};

const styles = StyleSheet.create({
  pill: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 2, height: 20, paddingLeft: theme.space.sm, paddingRight: 6, borderRadius: 10 },
  pillText: { flexShrink: 1, fontSize: theme.font.xs, lineHeight: 16, color: theme.color.onMain },
  reason: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.danger },
  code: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: theme.space.sm,
    minHeight: 40,
    paddingHorizontal: theme.space.md,
    borderRadius: theme.radius.md,
    backgroundColor: theme.color.mainLight,
  },
  codeText: { flexShrink: 1, fontSize: theme.font.md, color: theme.color.textSecond },
  letters: { fontWeight: '600', color: theme.color.text },
  copy: { paddingHorizontal: theme.space.md, borderWidth: 1, borderRadius: 12, borderColor: theme.color.main },
  copyText: { fontSize: theme.font.sm, lineHeight: 22, color: theme.color.mainDark },
});
