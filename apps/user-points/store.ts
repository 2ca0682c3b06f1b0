import { customerBaseController } from '../../api/customers/operations';
import { customerPointsController, systemPointsConfigController } from '../../api/points/operations';
import type { CustomerPointsExpireResponse } from '../../api/points/records';
import { Actor, Store } from '../../core/quorra';
import { type AskOptions, optional } from '../../core/visit';

interface PointsState {
  /** Missing while they load, null where they could not be had. */
  pointsValue: number | null | undefined;
  willExpire: CustomerPointsExpireResponse;
  pointsRule: string;
}

class PointsActor extends Actor<PointsState> {
  defaultState(): PointsState {
    return { pointsValue: undefined, willExpire: {}, pointsRule: '' };
  }
}

export class PointsStore extends Store<PointsActor> {
  bindActor() {
    return [new PointsActor()];
  }

  init(): Promise<boolean> {
    void this.rule();
    return this.load();
  }

  private async rule(): Promise<void> {
    const rules = await this.read(systemPointsConfigController.query.ask(), optional);
    this.set({ pointsRule: rules?.remark ?? '' });
  }

  /** What is there stays where nothing newer can be had. */
  async load(options?: AskOptions): Promise<boolean> {
    const expiring = this.read(customerPointsController.queryWillExpirePoints.ask(), optional);
    const center = await this.read(customerBaseController.findCustomerCenterInfo.ask(), options);
    this.set({ pointsValue: center ? (center.pointsAvailable ?? 0) : (this.state().pointsValue ?? null) });
    const willExpire = await expiring;
    if (willExpire) this.set({ willExpire });
    return !!center;
  }

  refresh(): void {
    void this.load(optional);
  }
}
