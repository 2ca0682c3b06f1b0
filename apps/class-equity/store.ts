import type { Id } from '../../api/client';
import { sameId } from '../../api/ids';
import type { CustomerLevelVO, CustomerLevelWithRightsByCustomerIdResponse } from '../../api/points/levels';
import { customerLevelBaseController, customerLevelRightsBaseController } from '../../api/points/operations';
import { Actor, Store } from '../../core/quorra';

interface ClassEquityState {
  /** In ascending order. */
  gradeList: readonly CustomerLevelVO[];
  /** Place of the level whose rights show. */
  atPresentEquityNum: number;
  /** The customer's own level; null where it could not be had. */
  own: CustomerLevelWithRightsByCustomerIdResponse | null;
}

class ClassEquityActor extends Actor<ClassEquityState> {
  defaultState(): ClassEquityState {
    return { gradeList: [], atPresentEquityNum: 0, own: null };
  }
}

export class ClassEquityStore extends Store<ClassEquityActor> {
  bindActor() {
    return [new ClassEquityActor()];
  }

  /** Begins with the level named, else with the customer's own. */
  async query(id: Id | undefined): Promise<boolean> {
    const [list, own] = await Promise.all([
      this.read(customerLevelRightsBaseController.queryCustomerLevelRightsList.ask()),
      this.read(customerLevelBaseController.getCustomerLevelRightsInfos.ask()),
    ]);
    if (!list) return false;
    const gradeList = list.customerLevelVOList ?? [];
    const placeOf = (levelId: Id | undefined) => gradeList.findIndex(({ customerLevelId }) => sameId(customerLevelId, levelId));
    const place = [placeOf(id), placeOf(own?.customerLevelId)].find((one) => one >= 0);
    this.set({ gradeList, own, atPresentEquityNum: place ?? 0 });
    return true;
  }

  async loadOwn(): Promise<void> {
    const own = await this.read(customerLevelBaseController.getCustomerLevelRightsInfos.ask());
    if (own) this.set({ own });
  }

  choose(atPresentEquityNum: number): void {
    this.set({ atPresentEquityNum });
  }
}
