/*
 * Shows two legal texts over the login forms, each in a panel that the store closes. Neither view
 * reads whether it is due, so that is up to whoever renders it.
 */
import { noop, Relax, relaxed, type Relaxed } from '../../core/quorra';
import { LegalHtml } from '../legal/legal-html';
import { LegalPanel } from '../legal/panel';
import { PrivacyText } from '../legal/privacy-text';
import { siteAgreement } from '../legal/user-agreement';
import type { LoginModalStore } from './store';

/**
 * Flips `showAgreement` instead of clearing it: a second call for one closing would set it again.
 */
const view = relaxed<LoginModalStore>()({ toggleShowAgreement: noop });

/** The client's own user agreement, whatever the shop has written. */
export const AgreementView = Relax(
  ({ relaxProps }: Relaxed<typeof view>) => (
    <LegalPanel onClose={relaxProps.toggleShowAgreement}>
      <LegalHtml html={siteAgreement} />
    </LegalPanel>
  ),
  view,
);

const privacyView = relaxed<LoginModalStore>()({ toggleShowAgreementP: noop });

export const PrivacyView = Relax(
  ({ relaxProps }: Relaxed<typeof privacyView>) => (
    <LegalPanel title="隐私条款" onClose={relaxProps.toggleShowAgreementP}>
      <PrivacyText />
    </LegalPanel>
  ),
  privacyView,
);
