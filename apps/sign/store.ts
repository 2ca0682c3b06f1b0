import type { CustomerSignRecordInitInfoResponse } from '../../api/points/levels';
import { customerSignRecordController, systemPointsConfigController } from '../../api/points/operations';
import { arePointsOn } from '../../api/points/rules';
import { systemGrowthValueConfigController } from '../../api/system/operations';
import { Actor, Store } from '../../core/quorra';
import { shopDate } from '../../core/shop-date';
import { shopNow } from '../../core/shop-time';
import { formatDay } from '../../core/util';
import { optional } from '../../core/visit';
import { Alert } from '../../zokit/overlay/dialog';

interface SignState {
  info: CustomerSignRecordInitInfoResponse | null;
  pointsIsOpen: boolean;
  growthValueIsOpen: boolean;
  /** Days of this month with a sign-in; missing while they load, null where they could not be had. */
  dayNumArr: readonly number[] | null | undefined;
}

class SignActor extends Actor<SignState> {
  defaultState(): SignState {
    return { info: null, pointsIsOpen: false, growthValueIsOpen: false, dayNumArr: undefined };
  }
}

/** What a sign-in earns; nothing of what the shop has switched off. */
export const rewardOf = ({ info, pointsIsOpen, growthValueIsOpen }: Pick<SignState, 'info' | 'pointsIsOpen' | 'growthValueIsOpen'>) => ({
  points: pointsIsOpen && info?.pointFlag ? (info.signPoint ?? 0) : null,
  growth: growthValueIsOpen && info?.growthFlag ? (info.growthValue ?? 0) : null,
});

export class SignStore extends Store<SignActor> {
  /** The one that was loaded for. */
  private day = '';

  bindActor() {
    return [new SignActor()];
  }

  /** A page that was left open over night has another day to sign. */
  async refresh(): Promise<void> {
    if (this.state().info && this.day !== formatDay(shopNow())) await this.init();
  }

  async init(): Promise<boolean> {
    const day = formatDay(shopNow());
    void this.loadDays();
    const [info, rules, growth] = await Promise.all([
      this.read(customerSignRecordController.getCustomerInfo.ask()),
      this.read(systemPointsConfigController.query.ask(), optional),
      this.read(systemGrowthValueConfigController.isGrowthValueOpen.ask(), optional),
    ]);
    if (info) this.day = day;
    this.set({ info: info ?? this.state().info, pointsIsOpen: arePointsOn(rules), growthValueIsOpen: !!growth?.open });
    return !!info;
  }

  async loadDays(): Promise<void> {
    const answer = await this.ask(customerSignRecordController.getListByThisMonth.ask());
    const records = answer && (answer.context?.customerSignRecordVOList ?? []);
    this.set({ dayNumArr: records && records.map(({ signRecord }) => shopDate(signRecord).date()) });
  }

  async sign(): Promise<void> {
    if (!(await this.send(customerSignRecordController.add.ask('app')))) return this.catchUp();
    const before = this.state();
    // The day's points may have grown with the sign-in.
    const fresh = await this.read(customerSignRecordController.getCustomerInfo.ask(), optional);
    const { points, growth } = rewardOf({ ...before, info: { ...before.info!, signPoint: fresh?.signPoint ?? before.info?.signPoint } });
    const rewards = [...(points === null ? [] : [`${points}积分`]), ...(growth === null ? [] : [`${growth}成长值`])];
    this.ifOnTop(() => Alert({ text: ['签到成功', ...(rewards.length ? [`恭喜您获得${rewards.join(',')}`] : [])].join(',') }));
    const { info, dayNumArr } = this.state();
    const customerVO = info!.customerVO && { ...info!.customerVO, signContinuousDays: (info!.customerVO.signContinuousDays ?? 0) + 1 };
    this.set({ info: { ...info!, signFlag: true, customerVO }, dayNumArr: dayNumArr && [...dayNumArr, shopDate().date()] });
  }

  /** The day may be signed all the same: on another phone, or by a request whose answer was lost. */
  private async catchUp(): Promise<void> {
    const info = await this.read(customerSignRecordController.getCustomerInfo.ask(), optional);
    if (!info?.signFlag) return;
    this.set({ info });
    await this.loadDays();
  }
}
