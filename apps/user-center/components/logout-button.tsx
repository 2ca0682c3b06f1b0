import { useCustomerId } from '../../../core/login-state';
import { noop, Relax, relaxed } from '../../../core/quorra';
import { LongSimpleButton } from '../../../zokit/basic/button';
import { isSure } from '../../../zokit/overlay/sure';
import type { UserCenterStore } from '../store';

export const LogoutButton = Relax(
  ({ relaxProps: { logout } }) => {
    const isLoggedIn = useCustomerId() !== '';
    const leave = async () => {
      if (isLoggedIn && (await isSure({ title: '退出账号', text: '确定要退出账号吗？' }))) logout();
    };
    return <LongSimpleButton text="退出账号" onClick={leave} />;
  },
  relaxed<UserCenterStore>()({ logout: noop }),
);
