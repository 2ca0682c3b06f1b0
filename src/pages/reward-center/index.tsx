/*
 * Shows the reward centre to customers who aren't distributors and replaces it with the
 * distribution centre for those who are. One reducer page holds what has been loaded under main,
 * and load starts all its parts side by side. The sections below each pick their own part of that
 * state and hand on the load that belongs to it as the retry, so one part that fails can be asked
 * for again without the others.
 */
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { recruitment, type DistributionSettingSimVO } from '../../../api/distribution/records';
import { theme } from '../../../core/layout';
import { isDistributor, useCustomer } from '../../../core/login-state';
import { goTo, replaceWith } from '../../../core/pages';
import { part, reducerPage } from '../../../core/reducer-page';
import { fmoney } from '../../../core/util';
import { PillButton } from '../../../zokit/basic/pill-button';
import { ProgrammeBanner } from '../../../zokit/distribution/banner';
import { centreLoads, type CentreState } from '../../../zokit/distribution/centre';
import { CentrePage } from '../../../zokit/distribution/centre-page';
import { CustomerCard } from '../../../zokit/distribution/customer-card';
import { HotGoodsList } from '../../../zokit/distribution/hot-goods';
import { MyUsersPanel } from '../../../zokit/distribution/users-panel';
import { LatePart } from '../../../zokit/page/late-part';

const initial: CentreState = {};

const { page, usePage, useActions, useOpening } = reducerPage('RewardCenter', { main: part(initial) }).actions((run, state) => {
  // The state is handed over as a function, so a load that looks at it later gets what is there
  // then, not what was there when the actions were made.
  const loads = centreLoads(run, () => state().main);
  return {
    ...run,
    loads,
    load(): void {
      // None of the loads is awaited, so a slow one doesn't hold up the rest. Whether the customer
      // is a distributor is asked anew at every call: for one who has become so in the meantime
      // nothing is requested, as the page is about to be replaced.
      if (!isDistributor()) for (const load of Object.values(loads)) void load();
    },
  };
});

/**
 * The customer and the balance come separately and have a retry each. The place kept for the
 * balance is BALANCE high, which the two texts fill exactly, so the card doesn't jump when the
 * amount arrives.
 */
const RewardHeader = () => {
  const { customerInfo, customerBalance, settingAndInvitor } = usePage(({ main }) => main);
  const { loads } = useActions();
  return (
    <CustomerCard customer={customerInfo} onRetry={loads.customer} programme={settingAndInvitor}>
      <View style={styles.balance}>
        <LatePart value={customerBalance} onRetry={loads.balance} height={BALANCE}>
          {({ accountBalanceTotal }) => (
            <View style={styles.texts}>
              <Text allowFontScaling={false} style={styles.label}>
                账户余额
              </Text>
              <Text allowFontScaling={false} numberOfLines={1} style={styles.amount}>
                {fmoney(accountBalanceTotal, 2)}
              </Text>
            </View>
          )}
        </LatePart>
        <PillButton text="立即提现>" isMain onClick={() => goTo('BalanceCash')} />
      </View>
    </CustomerCard>
  );
};

/** The way to become a distributor, while there is one: whether customers can invite others as well doesn't matter. */
function recruitmentOf({ openFlag, applyFlag, applyType = recruitment.giftBag, buyRecruitEnterImg, inviteEnterImg }: DistributionSettingSimVO) {
  // Both flags have to be exactly 1, so a missing one means no banner. A missing applyType counts
  // as the gift bag by the default above: with both flags 1 and no type, the banner shows
  // buyRecruitEnterImg and opens StoreBags.
  if (openFlag !== 1 || applyFlag !== 1) return null;
  return applyType === recruitment.giftBag
    ? ({ picture: buyRecruitEnterImg, opens: 'StoreBags' } as const)
    : ({ picture: inviteEnterImg, opens: 'InvitHome' } as const);
}

const RecruitBanner = () => {
  const programme = usePage(({ main }) => main.settingAndInvitor);
  const { loads } = useActions();
  return <ProgrammeBanner label="成为分销员" programme={programme} onRetry={loads.programme} bannerOf={recruitmentOf} />;
};

const Users = () => {
  const { loads } = useActions();
  return <MyUsersPanel counts={usePage(({ main }) => main.inviteCustomer)} onRetry={loads.invited} />;
};

const HotGoods = () => {
  const { loads } = useActions();
  return <HotGoodsList goods={usePage(({ main }) => main.hotGoodsList)} onRetry={loads.hotGoods} />;
};

/** What whoever isn't a distributor yet gets out of bringing others to the shop. */
export default page(
  () => {
    const { isDistributor: isSentOn } = useCustomer();
    const { whenOnTop } = useActions();
    // Also for whoever has become one on the way, by a gift bag.
    useEffect(() => {
      // Runs after the first render and again when the login state changes. The replacement goes
      // through whenOnTop, as the change can come while another page lies over this one.
      if (isSentOn) whenOnTop(() => replaceWith('DistributionCenter'));
    }, [isSentOn, whenOnTop]);
    return (
      <CentrePage title="奖励中心" opening={useOpening()}>
        <RewardHeader />
        <Users />
        <RecruitBanner />
        <HotGoods />
      </CentrePage>
    );
  },
  ({ load }) => load(),
  ({ load }) => load(),
);

/**
 * The label's line height of 18, the gap of 2 and the amount's line height of 28 make 48. Change
 * it together with those styles.
 */
const BALANCE = 48;

const styles = StyleSheet.create({
  balance: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingTop: theme.space.md,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: theme.color.line,
  },
  texts: { flexShrink: 1, gap: 2 },
  label: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textSecond },
  amount: { fontSize: theme.font.xxl, lineHeight: 28, fontWeight: '700', color: theme.color.price },
});
