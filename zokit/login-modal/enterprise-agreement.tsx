/*
 * Shows the agreement for registering companies in a closable panel, with the text coming from the
 * store.
 */
import { noop, Relax, relaxed, type Relaxed } from '../../core/quorra';
import { generalAgreement } from '../legal/agreements';
import { LegalHtml } from '../legal/legal-html';
import { LegalPanel } from '../legal/panel';
import type { AccountStore } from './account-store';

const view = relaxed<AccountStore>()({
  registerEnterpriseContent: 'registerEnterpriseContent',
  toggleShowEnterpriseAgreement: noop,
});

/**
 * The general text steps in only for null or undefined; an empty text from the store would be
 * shown as it is.
 */
export const EnterpriseAgreementView = Relax(
  ({ relaxProps: { registerEnterpriseContent, toggleShowEnterpriseAgreement } }: Relaxed<typeof view>) => (
    <LegalPanel onClose={toggleShowEnterpriseAgreement}>
      <LegalHtml html={registerEnterpriseContent ?? generalAgreement('company')} />
    </LegalPanel>
  ),
  view,
);
