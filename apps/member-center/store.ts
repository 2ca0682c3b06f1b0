import { customerBaseController } from '../../api/customers/operations';
import type { CustomerLevelVO, CustomerLevelWithRightsByCustomerIdResponse } from '../../api/points/levels';
import {
  customerLevelBaseController,
  customerLevelRightsBaseController,
  pointsMallController,
  systemPointsConfigController,
} from '../../api/points/operations';
import type { PointsGoodsVO } from '../../api/points/records';
import { arePointsOn } from '../../api/points/rules';
import { tipped } from '../../core/page';
import { Actor, Store } from '../../core/quorra';
import { VAS } from '../../core/vas';
import type { AskOptions } from '../../core/visit';
import type { IepInfo } from '../../zokit/goods-choose/retail-offer';

interface MemberCenterState {
  /** The customer and the own level. */
  userInfo: CustomerLevelWithRightsByCustomerIdResponse | null;
  /** All levels of the shop, in ascending order. */
  levels: readonly CustomerLevelVO[] | null;
  hasNoLevels: boolean;
  pointsIsOpen: boolean;
  pointsAvailable: number | null;
  /** Null until they are known. */
  hotExchange: readonly PointsGoodsVO[] | null;
  iepInfo: IepInfo;
}

class MemberCenterActor extends Actor<MemberCenterState> {
  defaultState(): MemberCenterState {
    return { userInfo: null, levels: null, hasNoLevels: false, pointsIsOpen: false, pointsAvailable: null, hotExchange: null, iepInfo: {} };
  }
}

const quietly = { isOptional: true };
const MOST_HOT = 15;

export class MemberCenterStore extends Store<MemberCenterActor> {
  bindActor() {
    return [new MemberCenterActor()];
  }

  init(): Promise<boolean> {
    void this.loadLevels();
    void this.getPointsInfo();
    void this.basicRules();
    this.wait(VAS.fetchIepInfo()).then((iepInfo) => this.set({ iepInfo }), tipped);
    return this.loadUser();
  }

  /** Growth and points may have moved on other pages. */
  refresh(): void {
    void this.loadUser(quietly);
    void this.getPointsInfo();
  }

  private async loadUser(options?: AskOptions): Promise<boolean> {
    const userInfo = await this.read(customerLevelBaseController.getCustomerLevelRightsInfos.ask(), options);
    if (userInfo) this.set({ userInfo });
    return !!userInfo;
  }

  async loadLevels(): Promise<void> {
    const answer = await this.ask(customerLevelRightsBaseController.queryCustomerLevelRightsList.ask());
    this.set(answer ? { levels: answer.context?.customerLevelVOList ?? [], hasNoLevels: false } : { hasNoLevels: true });
  }

  private async getPointsInfo(): Promise<void> {
    const center = await this.read(customerBaseController.findCustomerCenterInfo.ask(), quietly);
    if (center) this.set({ pointsAvailable: center.pointsAvailable ?? 0 });
  }

  /** Without points there is nothing to exchange. */
  private async basicRules(): Promise<void> {
    const rules = await this.read(systemPointsConfigController.query.ask(), quietly);
    if (!arePointsOn(rules)) return this.set({ hotExchange: [] });
    this.set({ pointsIsOpen: true });
    const hot = await this.read(pointsMallController.hotExchange.ask({ pageSize: MOST_HOT }), quietly);
    this.set({ hotExchange: hot?.pointsGoodsVOPage?.content ?? [] });
  }
}
