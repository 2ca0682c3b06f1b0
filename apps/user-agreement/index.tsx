import { LegalHtml } from '../../zokit/legal/legal-html';
import { LegalPanel } from '../../zokit/legal/panel';
import { userAgreement } from '../../zokit/legal/user-agreement';

export default function UserAgreement() {
  return (
    <LegalPanel title="用户协议">
      <LegalHtml html={userAgreement} />
    </LegalPanel>
  );
}
