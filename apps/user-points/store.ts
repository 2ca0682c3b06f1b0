import { customerBaseController } from '../../api/customers/operations';
import { customerPointsController, systemPointsConfigController } from '../../api/points/operations';
import type { CustomerPointsExpireResponse } from '../../api/points/records';
import { Actor, Store } from '../../core/quorra';
import type { AskOptions } from '../../core/visit';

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

const quietly = { isOptional: true };

export class PointsStore extends Store<PointsActor> {
  bindActor() {
    return [new PointsActor()];
  }

  init(): Promise<boolean> {
    void this.rule();
    return this.load();
  }

  private async rule(): Promise<void> {
    const rules = await this.read(systemPointsConfigController.query.ask(), quietly);
    this.set({ pointsRule: rules?.remark ?? '' });
  }

  /** What is there stays where nothing newer can be had. */
  async load(options?: AskOptions): Promise<boolean> {
    const expiring = this.read(customerPointsController.queryWillExpirePoints.ask(), quietly);
    const center = await this.read(customerBaseController.findCustomerCenterInfo.ask(), options);
    this.set({ pointsValue: center ? (center.pointsAvailable ?? 0) : (this.state().pointsValue ?? null) });
    const willExpire = await expiring;
    if (willExpire) this.set({ willExpire });
    return !!center;
  }

  refresh(): void {
    void this.load(quietly);
  }
}
