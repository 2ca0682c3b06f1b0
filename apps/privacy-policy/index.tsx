import { LegalPanel } from '../../zokit/legal/panel';
import { PrivacyText } from '../../zokit/legal/privacy-text';

export default function PrivacyPolicy() {
  return (
    <LegalPanel title="隐私条款">
      <PrivacyText />
    </LegalPanel>
  );
}
