/*
 * Holds the state of the member centre and loads it in independent parts: customer, levels, points
 * balance, and points rules with the goods to exchange. `init` starts them all side by side, and
 * its result depends on the customer only. The other three parts report to `missing` whether they
 * failed, and `loadMissing` serves as the retry for them.
 */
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
import { type AskOptions, optional } from '../../core/visit';
import type { IepInfo } from '../../zokit/goods-choose/retail-offer';
import { MissingParts } from '../../zokit/page/missing-parts';

interface MemberCenterState {
  /** The customer and the own level. */
  userInfo: CustomerLevelWithRightsByCustomerIdResponse | null;
  /** All levels of the shop, in ascending order. */
  levels: readonly CustomerLevelVO[] | null;
  /**
   * Set when the levels couldn't be loaded and cleared by the next success. Levels loaded earlier
   * stay.
   */
  hasNoLevels: boolean;
  /** Null until the shop has told. */
  pointsIsOpen: boolean | null;
  /**
   * Null until the first answer; an answer without a figure counts as 0.
   */
  pointsAvailable: number | null;
  /** Null until they are known. */
  hotExchange: readonly PointsGoodsVO[] | null;
  iepInfo: IepInfo;
}

class MemberCenterActor extends Actor<MemberCenterState> {
  defaultState(): MemberCenterState {
    return { userInfo: null, levels: null, hasNoLevels: false, pointsIsOpen: null, pointsAvailable: null, hotExchange: null, iepInfo: {} };
  }
}

const MOST_HOT = 15;

export class MemberCenterStore extends Store<MemberCenterActor> {
  /**
   * Must stand above `loadMissing`, whose initialiser reads it: fields are set up in the order
   * they are written.
   */
  private readonly missing = new MissingParts();

  bindActor() {
    return [new MemberCenterActor()];
  }

  init(): Promise<boolean> {
    void this.loadLevels();
    void this.getPointsInfo();
    void this.loadPoints();
    this.wait(VAS.fetchIepInfo()).then((iepInfo) => this.set({ iepInfo }), tipped);
    return this.loadUser();
  }

  /** Growth and points may have moved on other pages. */
  refresh(): void {
    void this.loadUser(optional);
    void this.getPointsInfo();
    void this.missing.ask();
  }

  /** Whichever part's retry is pressed. */
  readonly loadMissing = this.missing.ask;

  /**
   * A failed load keeps the customer already shown, but still returns false.
   */
  private async loadUser(options?: AskOptions): Promise<boolean> {
    const userInfo = await this.read(customerLevelBaseController.getCustomerLevelRightsInfos.ask(), options);
    if (userInfo) this.set({ userInfo });
    return !!userInfo;
  }

  private readonly loadLevels = async (): Promise<void> => {
    const answer = await this.ask(customerLevelRightsBaseController.queryCustomerLevelRightsList.ask());
    this.set(answer ? { levels: answer.context?.customerLevelVOList ?? [], hasNoLevels: false } : { hasNoLevels: true });
    // The loader hands itself over. As an arrow function in a field it is the same function at
    // each call and keeps its `this` when called from elsewhere.
    this.missing.tell(this.loadLevels, !answer);
  };

  private readonly getPointsInfo = async (): Promise<void> => {
    const center = await this.read(customerBaseController.findCustomerCenterInfo.ask(), optional);
    if (center) this.set({ pointsAvailable: center.pointsAvailable ?? 0 });
    this.missing.tell(this.getPointsInfo, !center);
  };

  /** Without points there is nothing to exchange. */
  private readonly loadPoints = async (): Promise<void> => {
    const rules = await this.read(systemPointsConfigController.query.ask(), optional);
    // Without rules the last known setting holds: true stays true, while null from the start
    // becomes false.
    const pointsIsOpen = rules ? arePointsOn(rules) : !!this.state().pointsIsOpen;
    // Set before the goods are awaited, so that header and footer needn't wait for them.
    this.set({ pointsIsOpen });
    const hot = pointsIsOpen ? await this.read(pointsMallController.hotExchange.ask({ pageSize: MOST_HOT }), optional) : null;
    // Also after a failure this becomes an empty list, so null means only that no attempt has
    // ended yet.
    this.set({ hotExchange: hot?.pointsGoodsVOPage?.content ?? [] });
    // Points that are switched off leave the part complete without goods. It is missing if the
    // rules failed, or if points are on and the goods failed.
    this.missing.tell(this.loadPoints, !rules || (pointsIsOpen && !hot));
  };
}
