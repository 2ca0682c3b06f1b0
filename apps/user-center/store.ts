import { customerBaseController } from '../../api/customers/operations';
import type { CustomerCenterResponse } from '../../api/customers/records';
import type { LineCounts } from '../../api/orders/answers';
import type { ParcelEvent } from '../../api/orders/deliveries';
import { logisticsLogController, supplierTypeController } from '../../api/orders/operations';
import { mobileSettingController } from '../../api/system/operations';
import { upgradeInfo } from '../../api/system/rules';
import { globals } from '../../core/globals';
import { logout, logoutAccount } from '../../core/login-state';
import { msg } from '../../core/msg';
import type { PageParams } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';
import { type AskOptions, optional } from '../../core/visit';
import { closeShop } from '../../zokit/biz/start-over';

interface UserCenterState {
  /** `customerId` is the one it was asked for, here and below: after a logout the page still knows who has left. */
  customer?: CustomerCenterResponse;
  /** Orders that something is to be done about, by business line. */
  orderTrade: LineCounts & { customerId?: string };
  logisticsList: readonly ParcelEvent[];
  /** Missing until the latest version is known. */
  upgradeInfo?: PageParams['Version']['upgradeInfo'];
}

/** Each press on the tab opens the page anew; what it last showed stands there until the new answers come. */
let lastShown: Partial<UserCenterState> = {};
msg.on('customer:changed', () => (lastShown = {}));

class UserCenterActor extends Actor<UserCenterState> {
  defaultState(): UserCenterState {
    return { customer: undefined, orderTrade: {}, logisticsList: [], upgradeInfo: undefined, ...lastShown };
  }
}

export class UserCenterStore extends Store<UserCenterActor> {
  bindActor() {
    return [new UserCenterActor()];
  }

  private show(change: Partial<UserCenterState>): void {
    lastShown = { ...lastShown, ...change };
    this.set(change);
  }

  /** Loads what concerns the customer; there is nothing of a visitor's. */
  async init(): Promise<boolean> {
    if (!globals.token) return true;
    void this.initLogisticsLog();
    void this.loadOrderTrade();
    return this.loadCustomer();
  }

  private async loadCustomer(options?: AskOptions): Promise<boolean> {
    const { customerId } = globals;
    const customer = await this.read(customerBaseController.findCustomerCenterInfo.ask(), options);
    if (customer) this.show({ customer: { ...customer, customerId } });
    return !!customer;
  }

  private async initLogisticsLog(): Promise<void> {
    const answer = await this.ask(logisticsLogController.list.ask());
    if (answer) this.show({ logisticsList: answer.context?.logisticsList ?? [] });
  }

  /** On the way back from another page, where an order was received, or the customer has taken another name. */
  async refresh(): Promise<void> {
    if (!globals.token) return;
    void this.loadOrderTrade();
    await this.loadCustomer(optional);
  }

  private async loadOrderTrade(): Promise<void> {
    const { customerId } = globals;
    const orderTrade = await this.read(supplierTypeController.todo.ask(), optional);
    if (orderTrade) this.show({ orderTrade: { ...orderTrade, customerId } });
  }

  async upgradeSetting(): Promise<void> {
    const latest = await this.read(mobileSettingController.getAppUpgrade.ask(), optional);
    if (latest) this.set({ upgradeInfo: upgradeInfo(latest) });
  }

  logout(): void {
    logout();
    this.leave();
  }

  async logoutAccount(): Promise<void> {
    if (await logoutAccount()) this.leave();
  }

  private leave(): void {
    msg.emit('purchase:refresh');
    closeShop();
  }
}
