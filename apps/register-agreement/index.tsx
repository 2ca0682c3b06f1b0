import { useEffect } from 'react';

import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { LegalHtml } from '../../zokit/legal/legal-html';
import { LegalPanel } from '../../zokit/legal/panel';
import { LoadFailed } from '../../zokit/page/load-failed';
import { Loading } from '../../zokit/page/loading';
import { RegisterAgreementStore } from './store';

const agreement = relaxed<RegisterAgreementStore>()({ agreementString: 'agreementString', hasFailed: 'hasFailed', init: noop });

const Agreement = Relax(({ relaxProps: { agreementString, hasFailed, init } }: Relaxed<typeof agreement>) => {
  if (agreementString !== undefined) return <LegalHtml html={agreementString} />;
  return hasFailed ? <LoadFailed onRetry={init} /> : <Loading />;
}, agreement);

/** What the shop lets new customers agree to. */
export default StoreProvider(RegisterAgreementStore)(({ store }: { store: RegisterAgreementStore }) => {
  useEffect(() => {
    void store.init();
  }, [store]);
  return (
    <LegalPanel title="注册协议">
      <Agreement />
    </LegalPanel>
  );
});
