import { ScrollView } from 'react-native';

import { systemController } from '../../api/system/operations';
import { theme } from '../../core/layout';
import { useInit } from '../../core/page';
import { Actor, Relax, relaxed, Store, StoreProvider, type Relaxed } from '../../core/quorra';
import { LegalHtml } from '../../zokit/legal/legal-html';
import { Page } from '../../zokit/page/page';

class RegisterAgreementActor extends Actor<{ agreementString: string }> {
  defaultState() {
    return { agreementString: '' };
  }
}

class RegisterAgreementStore extends Store<RegisterAgreementActor> {
  bindActor() {
    return [new RegisterAgreementActor()];
  }

  async init(): Promise<boolean> {
    const shop = await this.read(systemController.findBaseConfig.ask());
    this.set({ agreementString: shop?.registerContent ?? '' });
    return !!shop;
  }
}

const agreement = relaxed<RegisterAgreementStore>()({ agreementString: 'agreementString' });

const Agreement = Relax(({ relaxProps }: Relaxed<typeof agreement>) => <LegalHtml html={relaxProps.agreementString} />, agreement);

/** What the shop lets new customers agree to. */
export default StoreProvider(RegisterAgreementStore)(({ store }: { store: RegisterAgreementStore }) => {
  const opening = useInit(() => store.init());
  return (
    <Page title="注册协议" opening={opening}>
      <ScrollView style={{ backgroundColor: theme.color.card }}>
        <Agreement />
      </ScrollView>
    </Page>
  );
});
