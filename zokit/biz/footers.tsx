import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { systemPointsConfigController } from '../../api/points/operations';
import { arePointsOn } from '../../api/points/rules';
import { config } from '../../core/config';
import { globals } from '../../core/globals';
import { theme } from '../../core/layout';
import { dealNotLogin, isLoginOrNotOpen } from '../../core/login-state';
import { msg } from '../../core/msg';
import type { PageName } from '../../core/pages';
import { ifIphoneX } from '../../core/util';
import { Icon, type IconName } from '../basic/icon';
import { useFootSpace } from '../page/safe-area';
import { Touch } from '../basic/touch';

interface Tab {
  label: string;
  routeName: PageName;
  icon: IconName;
  /** Shown in place of the icon while the tab is marked. */
  markedIcon?: IconName;
  /** Only for who is logged in, where the shop is open to visitors. */
  ofCustomer?: boolean;
}

interface FooterProps {
  /** Label of the tab to mark. */
  currTab?: string;
}

const HEIGHT = 47;

/** Lies at the bottom of its page, and keeps room for itself in the page's flow. */
const Footer = ({ tabs, currTab, move }: FooterProps & { tabs: readonly (Tab | null)[]; move: 'router: replace' | 'router: goToNext' }) => {
  const space = useFootSpace(ifIphoneX(35, 0));
  const open = ({ routeName, ofCustomer }: Tab) => {
    if (ofCustomer && !isLoginOrNotOpen()) {
      dealNotLogin(routeName);
      return;
    }
    msg.emit(move, { routeName });
    globals.currentRouteName = routeName;
  };
  return (
    <>
      <View style={{ height: HEIGHT + space }} />
      <View role="tablist" style={[styles.bar, { height: HEIGHT + space }]}>
        {tabs.map((tab) => {
          if (!tab) return <View key="room" style={styles.tab} />;
          const isMarked = tab.label === currTab;
          const color = isMarked ? theme.color.main : theme.color.textSecond;
          return (
            <Touch key={tab.label} role="tab" aria-selected={isMarked} onPress={() => open(tab)} style={styles.tab}>
              <Icon name={(isMarked && tab.markedIcon) || tab.icon} size={21} color={color} />
              <Text allowFontScaling={false} style={{ fontSize: 10, color }}>
                {tab.label}
              </Text>
            </Touch>
          );
        })}
      </View>
    </>
  );
};

const grouponTabs: readonly Tab[] = [
  { label: '拼购', routeName: 'GrouponCenter', icon: 'people-outline' },
  { label: '热拼排行', routeName: 'GrouponSelection', icon: 'flame-outline' },
  { label: '玩法介绍', routeName: 'GrouponRule', icon: 'book-outline' },
  { label: '我的拼购', routeName: 'GroupOrderList', icon: 'person-outline', ofCustomer: true },
];

/** Tabs of the group-buy pages; each takes the place of the page on top. */
export const ZOGrouponFooter = ({ currTab }: FooterProps) => <Footer tabs={grouponTabs} currTab={currTab} move="router: replace" />;

const mall: Tab = { label: '积分商城', routeName: 'PointsMall', icon: 'gift-outline', markedIcon: 'gift' };
const integralTabs: readonly Tab[] = [
  { label: '会员中心', routeName: 'MemberCenter', icon: 'diamond-outline', markedIcon: 'diamond', ofCustomer: true },
  mall,
  { label: '我的', routeName: 'UserCenter', icon: 'person-outline' },
];

interface IntegralFooterProps extends FooterProps {
  /** Whether the shop gives points, for a page that asks for that itself; null until it is known. */
  hasPoints?: boolean | null;
}

/** Tabs of the member pages. The points mall is only there while the shop gives points; its place is kept until that is known. */
export const ZOIntegralFooter = ({ currTab, hasPoints }: IntegralFooterProps) => {
  // Whoever is in the mall finds it marked.
  const isKnown = hasPoints !== undefined || currTab === mall.label;
  const [told, setTold] = useState<boolean | null>(null);
  useEffect(() => {
    if (isKnown) return;
    systemPointsConfigController.query.ask().then(
      ({ code, context }) => setTold(code === config.SUCCESS_CODE && arePointsOn(context)),
      // `Fetch` has shown the tip.
      () => setTold(false),
    );
  }, [isKnown]);
  const isOn = currTab === mall.label || (hasPoints ?? told);
  const tabs = isOn ? integralTabs : integralTabs.flatMap((tab) => (tab !== mall ? tab : isOn === null ? null : []));
  return <Footer tabs={tabs} currTab={currTab} move="router: goToNext" />;
};

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    flexDirection: 'row',
    borderTopWidth: 1,
    borderColor: theme.color.line,
    backgroundColor: theme.color.card,
  },
  tab: { flex: 1, height: HEIGHT - 1, alignItems: 'center', justifyContent: 'center', gap: 2 },
});
