/*
 * Draws the bar at the foot of a store's home page. The first tab is the page itself and can't be
 * pressed; the others open pages of the same store, the chat through `dealNotLogin`. Whether there
 * is a chat tab hangs on `serviceFlag`, which the page's store loads on its own.
 */
import { StyleSheet, Text, View } from 'react-native';

import type { Id } from '../../../api/client';
import { theme } from '../../../core/layout';
import { dealNotLogin } from '../../../core/login-state';
import { goTo } from '../../../core/pages';
import { Relax, relaxed, type Relaxed } from '../../../core/quorra';
import { Icon, type IconName } from '../../../zokit/basic/icon';
import { Touch } from '../../../zokit/basic/touch';
import { useFootSpace } from '../../../zokit/page/safe-area';
import type { StoreMainStore } from '../store';

interface TabProps {
  icon: IconName;
  label: string;
  /** Of the other tabs, which are pages of their own. */
  onPress?: () => void;
}

/**
 * A tab without `onPress` is the current one: that alone makes it selected, disabled and drawn in
 * the main colour.
 */
const Tab = ({ icon, label, onPress }: TabProps) => {
  const color = onPress ? theme.color.textSecond : theme.color.main;
  return (
    <Touch role="tab" aria-selected={!onPress} disabled={!onPress} onPress={onPress} style={styles.tab}>
      <Icon name={icon} size={22} color={color} />
      <Text allowFontScaling={false} style={[styles.label, { color }]}>
        {label}
      </Text>
    </Touch>
  );
};

/**
 * Undefined until the answer is in: a blank then takes the fourth place. True puts the chat tab
 * there, and false leaves three wider tabs.
 */
const shown = relaxed<StoreMainStore>()({ serviceFlag: 'serviceFlag' });

/** Ways to the other pages of the store. */
export const StoreMainTabBar = Relax(({ relaxProps: { serviceFlag }, storeId }: Relaxed<typeof shown> & { storeId: Id }) => (
  <View role="tablist" style={[styles.bar, { paddingBottom: useFootSpace() }]}>
    <Tab icon="storefront" label="店铺首页" />
    <Tab icon="grid-outline" label="商品分类" onPress={() => goTo('StoreCateList', { storeId })} />
    <Tab icon="document-text-outline" label="店铺档案" onPress={() => goTo('StoreFile', { storeId })} />
    {serviceFlag === undefined ? <View style={styles.tab} /> : null}
    {serviceFlag ? <Tab icon="headset-outline" label="店铺客服" onPress={() => dealNotLogin('ChoseService', { storeId })} /> : null}
  </View>
), shown);

/**
 * `tab` also serves as the blank's style; its `flex: 1` gives both an equal share of the width.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: theme.color.line,
    backgroundColor: theme.color.card,
  },
  tab: { flex: 1, height: 50, alignItems: 'center', justifyContent: 'center', gap: 2 },
  label: { fontSize: theme.font.xs },
});
