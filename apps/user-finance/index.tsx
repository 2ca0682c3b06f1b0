import { View } from 'react-native';

import { payBaseController } from '../../api/payment/operations';
import { theme } from '../../core/layout';
import { useInit } from '../../core/page';
import { goTo } from '../../core/pages';
import { Actor, Relax, relaxed, Store, StoreProvider } from '../../core/quorra';
import { FormSelect } from '../../zokit/form/form';
import { Page } from '../../zokit/page/page';

class UserFinanceActor extends Actor<{ showEmailList: boolean }> {
  defaultState() {
    return { showEmailList: false };
  }
}

class UserFinanceStore extends Store<UserFinanceActor> {
  bindActor() {
    return [new UserFinanceActor()];
  }

  /** E-mail addresses only serve payments by enterprise online banking. */
  async init(): Promise<void> {
    const gateway = await this.read(payBaseController.enterpriseBankConfig.ask(), { isOptional: true });
    this.set({ showEmailList: gateway?.payGateway?.isOpen === 1 });
  }
}

const Menu = Relax(
  ({ relaxProps: { showEmailList } }) => (
    <View style={{ marginTop: theme.space.md }}>
      <FormSelect label="银行账户" onPress={() => goTo('UserAccount')} />
      <FormSelect label="增票资质" onPress={() => goTo('UserInvoice')} />
      {showEmailList ? <FormSelect label="财务邮箱" onPress={() => goTo('UserEmail')} /> : null}
    </View>
  ),
  relaxed<UserFinanceStore>()({ showEmailList: 'showEmailList' }),
);

/** The way to all that concerns the customer's money and invoices. */
export default StoreProvider(UserFinanceStore)(({ store }: { store: UserFinanceStore }) => {
  useInit(() => store.init());
  return (
    <Page title="财务信息">
      <Menu />
    </Page>
  );
});
