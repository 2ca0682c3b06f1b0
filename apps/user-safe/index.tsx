import { useEffect, useRef } from 'react';
import { ScrollView } from 'react-native';

import { wechatLoginController } from '../../api/login/operations';
import { isOn } from '../../api/login/rules';
import type { LoginResponse } from '../../api/login/records';
import { cache } from '../../core/cache';
import { tip } from '../../core/msg';
import { useInit, useShown } from '../../core/page';
import { goTo } from '../../core/pages';
import { Actor, Relax, relaxed, Store, StoreProvider } from '../../core/quorra';
import { storage } from '../../core/storage';
import { optional } from '../../core/visit';
import { Card } from '../../zokit/basic/card';
import { FormSelect } from '../../zokit/form/form';
import { Page } from '../../zokit/page/page';

interface UserSafeState {
  /** The shop lets customers log in with WeChat. */
  wxFlag: boolean;
  /** The mobile number that the customer logs in with. */
  accountName: string;
}

class UserSafeActor extends Actor<UserSafeState> {
  defaultState() {
    return { wxFlag: false, accountName: '' };
  }
}

class UserSafeStore extends Store<UserSafeActor> {
  bindActor() {
    return [new UserSafeActor()];
  }

  async init(): Promise<void> {
    void this.loadWechat();
    const record = await this.wait(storage.getJson<LoginResponse>(cache.LOGIN_DATA));
    this.set({ accountName: record?.accountName ?? '' });
  }

  private async loadWechat(): Promise<void> {
    const wxFlag = await this.read(wechatLoginController.getWechatServerStatus.ask('APP'), optional);
    this.set({ wxFlag: isOn(wxFlag) });
  }
}

/** Time to read the warning. */
const PAUSE = 3000;

/** Opens the change of the mobile number once the warning has been read, if the customer is still here then. */
function useWarnedWay(): () => void {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const isShown = useShown();
  useEffect(() => {
    if (!isShown) return;
    return () => {
      clearTimeout(timer.current);
      timer.current = undefined;
    };
  }, [isShown]);
  return () => {
    if (timer.current) return;
    tip('修改绑定手机将会修改您的登录手机号，请您谨慎操作！');
    timer.current = setTimeout(() => goTo('UserPhone'), PAUSE);
  };
}

const Menu = Relax(
  ({ relaxProps: { wxFlag, accountName } }) => {
    const openPhone = useWarnedWay();
    return (
      <ScrollView>
        <Card>
          <FormSelect label="登录密码" onPress={() => goTo('UserPassword')} />
          <FormSelect label="支付密码" onPress={() => goTo('PayPassword')} />
        </Card>
        <Card>
          <FormSelect label="手机绑定" placeholder={accountName} onPress={openPhone} />
          {wxFlag ? <FormSelect label="关联账号" onPress={() => goTo('LinkedAccount')} /> : null}
        </Card>
      </ScrollView>
    );
  },
  relaxed<UserSafeStore>()({ wxFlag: 'wxFlag', accountName: 'accountName' }),
);

/** The ways to change how the customer logs in and pays. */
export default StoreProvider(UserSafeStore)(({ store }: { store: UserSafeStore }) => {
  useInit(() => store.init());
  return (
    <Page title="账户安全">
      <Menu />
    </Page>
  );
});
