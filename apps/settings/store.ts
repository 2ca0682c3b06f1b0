/*
 * Loads the customer and the version details for the settings page and handles logging out. init
 * may run repeatedly: a load that brings nothing leaves the state as it was.
 */
import { customerBaseController } from '../../api/customers/operations';
import type { CustomerCenterResponse } from '../../api/customers/records';
import { mobileSettingController } from '../../api/system/operations';
import { upgradeInfo } from '../../api/system/rules';
import { logout } from '../../core/login-state';
import { msg } from '../../core/msg';
import type { PageParams } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';
import { optional } from '../../core/visit';
import { closeShop } from '../../zokit/biz/start-over';

interface SettingsState {
  customer?: CustomerCenterResponse;
  /** Missing until the latest version is known. */
  upgradeInfo?: PageParams['Version']['upgradeInfo'];
}

class SettingsActor extends Actor<SettingsState> {
  defaultState(): SettingsState {
    return { customer: undefined, upgradeInfo: undefined };
  }
}

export class SettingsStore extends Store<SettingsActor> {
  bindActor() {
    return [new SettingsActor()];
  }

  async init(): Promise<void> {
    // Not awaited, so a slow version check doesn't hold up the profile.
    void this.upgradeSetting();
    const [customer, sharing] = await Promise.all([
      this.read(customerBaseController.findCustomerCenterInfo.ask(), optional),
      this.ask(mobileSettingController.getAppShareSetting.ask(), optional),
    ]);
    // Both answers are needed before the customer is set, though the sharing one isn't kept.
    if (customer && sharing) this.set({ customer });
  }

  private async upgradeSetting(): Promise<void> {
    const latest = await this.read(mobileSettingController.getAppUpgrade.ask(), optional);
    // The call is to the imported function, which turns the answer into the Version page's
    // parameter.
    if (latest) this.set({ upgradeInfo: upgradeInfo(latest) });
  }

  logout(): void {
    // This is the imported logout, not the method, so it doesn't call itself. It runs before the
    // pages are closed; the message goes out only if closeShop returns a falsy value.
    logout();
    // The pages below are full of what the customer alone may see.
    if (!closeShop()) msg.emit('router: backToTop');
  }
}
