/*
 * Draws the settings menu: the customer's profile, links to other pages and the two ways of
 * leaving an account. SettingsStore supplies the customer and the version details, which arrive
 * separately, so each part must render while its own data is missing. Most rows merely navigate;
 * logging out is the one action that goes through the store.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { isEnterpriseCustomer, maskedAccount } from '../../api/customers/rules';
import { theme } from '../../core/layout';
import { useInit, useUncovered } from '../../core/page';
import { goTo } from '../../core/pages';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { Card } from '../../zokit/basic/card';
import { Touch } from '../../zokit/basic/touch';
import { Avatar } from '../../zokit/biz/avatar';
import { FormSelect } from '../../zokit/form/form';
import { Page } from '../../zokit/page/page';
import { useFootSpace } from '../../zokit/page/safe-area';
import { SettingsStore } from './store';

/**
 * Until the customer is loaded the picture, name and account are all undefined, so Avatar and
 * maskedAccount must accept that.
 */
const Profile = Relax(
  ({ relaxProps: { customer } }) => (
    <Card style={styles.profile}>
      <Avatar src={customer?.headImg} size={56} />
      <View style={{ flex: 1, gap: theme.space.xs }}>
        <Text numberOfLines={1} style={styles.name}>
          {customer?.customerName}
        </Text>
        <Text style={styles.account}>{maskedAccount(customer?.customerAccount)}</Text>
      </View>
    </Card>
  ),
  relaxed<SettingsStore>()({ customer: 'customer' }),
);

/**
 * The company row needs a loaded customer that is an enterprise, so it can appear after the other
 * rows are already on screen. Until upgradeInfo is known the version row shows no number and a tap
 * on it does nothing, because the Version page is handed that object as its parameter. The 新版本
 * mark depends on dotShow, not on comparing versions here.
 */
const Menu = Relax(
  ({ relaxProps: { customer, upgradeInfo } }) => (
    <>
      <Card>
        <FormSelect label="基础信息" onPress={() => goTo('UserInfo')} />
      </Card>
      <Card>
        {customer && isEnterpriseCustomer(customer) ? <FormSelect label="公司信息" onPress={() => goTo('IepInfo')} /> : null}
        <FormSelect label="财务信息" onPress={() => goTo('UserFinance')} />
        <FormSelect label="收货地址" onPress={() => goTo('UserReceiveAddress', { whereFrom: 'UserCenter' })} />
        <FormSelect label="账户安全" onPress={() => goTo('UserSafe')} />
      </Card>
      <Card>
        <FormSelect label="关于我们" onPress={() => goTo('AboutUs')} />
        <FormSelect label="隐私条款" onPress={() => goTo('PrivacyPolicy')} />
        <FormSelect label="用户协议" onPress={() => goTo('UserAgreement')} />
        <FormSelect
          label="版本号"
          iconVisible={false}
          placeholder={
            <>
              {upgradeInfo?.dotShow ? <Text style={styles.news}>新版本 </Text> : null}
              {upgradeInfo?.latestVersion}
            </>
          }
          onPress={() => upgradeInfo && goTo('Version', { upgradeInfo })}
        />
      </Card>
    </>
  ),
  relaxed<SettingsStore>()({ customer: 'customer', upgradeInfo: 'upgradeInfo' }),
);

/**
 * One centred text as a button, at least theme.touch high however small the text is.
 */
const Way = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Touch onPress={onPress} style={styles.way}>
    <Text style={styles.wayText}>{text}</Text>
  </Touch>
);

/**
 * useFootSpace is a hook, so it has to stay in the render path and must not move behind a
 * condition. Logging out acts at once, whereas 注销账号 just opens the UnRegister page.
 */
const Leaving = Relax(
  ({ relaxProps: { logout } }) => (
    <View style={{ paddingBottom: useFootSpace(theme.space.sm) }}>
      <Way text="退出账号" onPress={logout} />
      <Way text="注销账号" onPress={() => goTo('UnRegister')} />
    </View>
  ),
  relaxed<SettingsStore>()({ logout: noop }),
);

/** All about the account and the client in one menu. Only links and messages lead here. */
export default StoreProvider(SettingsStore)(({ store }: { store: SettingsStore }) => {
  // The result of init isn't passed to Page as its opening: the menu shows without waiting, and
  // the profile and version fill in when they come.
  useInit(() => store.init());
  // Runs the same loading again through useUncovered, so that details changed on a page opened
  // from this menu are read anew. The old values stay on screen until the new ones replace them.
  useUncovered(() => void store.init());
  // A link may open this page with nothing below it, so the left button names UserCenter as its
  // target instead of going back.
  return (
    <Page title="设置" onLeftMenuPress={() => goTo('UserCenter')} footer={<Leaving />}>
      <ScrollView>
        <Profile />
        <Menu />
      </ScrollView>
    </Page>
  );
});

const styles = StyleSheet.create({
  profile: { flexDirection: 'row', alignItems: 'center', gap: theme.space.md, padding: theme.space.lg },
  name: { fontSize: theme.font.lg, fontWeight: '600', color: theme.color.text },
  account: { fontSize: theme.font.md, color: theme.color.textSecond },
  news: { fontWeight: '600', color: theme.color.danger },
  way: { minHeight: theme.touch, alignItems: 'center', justifyContent: 'center' },
  wayText: { fontSize: theme.font.md, color: theme.color.textSecond },
});
