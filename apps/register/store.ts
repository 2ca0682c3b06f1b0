import { loginBaseController } from '../../api/login/operations';
import { testPass, testTel, testVerificationCode } from '../../core/field-tests';
import { globals } from '../../core/globals';
import { goBack, goTo } from '../../core/pages';
import { AccountStore } from '../../zokit/login-modal/account-store';
import { askForCode, mayBeOpen } from '../../zokit/login-modal/requests';
import { registerInfo } from '../../zokit/page/register-info';

const fromPage = 1;

/** Registration as a page of its own: a person goes on to the invitation code, a company does as in the login dialog. */
export class RegisterStore extends AccountStore {
  private isHandedOver = false;

  sendCode(mobile: string): Promise<void> {
    return askForCode(this.ask(loginBaseController.checkSmsByWebModalRegister.ask(mobile)));
  }

  async doRegister(): Promise<void> {
    const { registerAccount: customerAccount, registerCode: verifyCode, registerPass: customerPassword } = this.state();
    if (!testTel(customerAccount) || !testPass(customerPassword) || !testVerificationCode(verifyCode)) return;
    const check = () => this.ask(loginBaseController.checkRegister.ask({ customerAccount, verifyCode, fromPage }));
    if (!mayBeOpen('person', customerAccount) && !(await check())) return;
    this.ifOnTop(() => {
      registerInfo.current = { customerAccount, customerPassword, verifyCode, fromPage };
      this.isHandedOver = true;
      goTo('InviteCode');
    });
  }

  /** The next step has been left: once it has opened the account, nothing typed for it stays here. */
  shownAgain(): void {
    if (!this.isHandedOver || registerInfo.current) return;
    this.isHandedOver = false;
    this.leave();
  }

  goBack(): void {
    const { showEnterprise, showEnterpriseMoreInfo } = this.state();
    if (!showEnterprise) goBack();
    else if (showEnterpriseMoreInfo) this.toggleBackEnterprise();
    else this.toggleEnterprise();
  }

  /** Called when a company's registration is through, which ends the page's work. */
  override toggleVisible(): void {
    this.leave();
    this.ifOnTop(() => (globals.token ? goTo('Main') : goBack()));
  }

  /** Empties the forms, and ends what still waits for an answer. */
  leave(): void {
    super.toggleVisible({ visible: false });
  }
}
