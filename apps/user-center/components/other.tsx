import { dealNotLogin, useCustomerId } from '../../../core/login-state';
import { noop, Relax, relaxed } from '../../../core/quorra';
import { isSure } from '../../../zokit/overlay/sure';
import type { UserCenterStore } from '../store';
import { Entries, type Entry } from './entries';
import { Title } from './title';

const data: readonly Entry[] = [
  { label: '财务信息', icon: 'card-outline', onPress: () => dealNotLogin('UserFinance') },
  { label: '收货地址', icon: 'location-outline', onPress: () => dealNotLogin('UserReceiveAddress', { whereFrom: 'UserCenter' }) },
  { label: '账户安全', icon: 'shield-checkmark-outline', onPress: () => dealNotLogin('UserSafe') },
  { label: '关于我们', icon: 'information-circle-outline', onPress: () => dealNotLogin('AboutUs') },
];

const texts: readonly Entry[] = [
  { label: '隐私协议', icon: 'lock-closed-outline', onPress: () => dealNotLogin('PrivacyPolicy') },
  { label: '用户协议', icon: 'document-text-outline', onPress: () => dealNotLogin('UserAgreement') },
];

/** The customer's data, the shop's texts and the end of the account. */
export const UserCenterOther = Relax(
  ({ relaxProps: { upgradeInfo, logoutAccount } }) => {
    const isLoggedIn = useCustomerId() !== '';
    const cancelAccount = async () => {
      const text = '注销账号后，用户数据将会被清除，确定要注销账号吗？';
      if (isLoggedIn && (await isSure({ title: '注销账号', text }))) await logoutAccount();
    };
    const account: readonly Entry[] = [
      { label: '版本号', icon: 'phone-portrait-outline', onPress: () => upgradeInfo && dealNotLogin('Version', { upgradeInfo }) },
      { label: '注销账户', icon: 'person-remove-outline', onPress: cancelAccount },
    ];
    return <Entries place={2} title={<Title text="其他" />} rows={[data, [...texts, ...account]]} />;
  },
  relaxed<UserCenterStore>()({ upgradeInfo: 'upgradeInfo', logoutAccount: noop }),
);
