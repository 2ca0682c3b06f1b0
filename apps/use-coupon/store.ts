import { couponCodeBaseController } from '../../api/coupons/operations';
import type { ChoosableCoupon, CouponCodeVO, CouponPageInfo } from '../../api/coupons/records';
import { chosenIds, isUsable } from '../../api/coupons/rules';
import { goBack, type PageParams } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';
import { type AskOptions, optional } from '../../core/visit';
import { drafts } from '../../zokit/checkout/drafts';
import { groupCoupons, toggled, withoutUnreached } from './choice';

/** All of it is handed back, and comes again with the next visit for the same order. */
interface UseCouponState extends CouponPageInfo {
  /** 0: the usable coupons; 1: the others. */
  tabKey: 0 | 1;
  /** Those of stores that have no part in the order count too. */
  enableCount: number;
  disableCoupons: readonly CouponCodeVO[];
}

class UseCouponActor extends Actor<UseCouponState> {
  defaultState(): UseCouponState {
    return {
      tabKey: 0,
      enableCoupons: { commonCoupons: [], stores: [] },
      enableCount: 0,
      disableCoupons: [],
      couponTotalPrice: null,
      checkGoodsInfos: undefined,
    };
  }
}

export class UseCouponStore extends Store<UseCouponActor> {
  /** Whether the back-end has checked the choice as it stands: without one there is nothing to check. */
  private latest = Promise.resolve(true);

  bindActor() {
    return [new UseCouponActor()];
  }

  init({ coupons, couponPageInfo, storeIds }: Partial<PageParams['UseCoupon']>): void {
    const offered = Array.isArray(coupons) ? (coupons as readonly CouponCodeVO[]) : [];
    const enableCoupons = groupCoupons(offered, Array.isArray(storeIds) ? storeIds : []);
    const enableCount = offered.filter(isUsable).length;
    this.set({ enableCoupons, enableCount, disableCoupons: offered.filter((coupon) => !isUsable(coupon)), ...couponPageInfo });
  }

  changeTabKey(tabKey: UseCouponState['tabKey']): void {
    this.set({ tabKey });
  }

  /** Chooses a coupon, or takes it back. */
  onChooseCoupon(coupon: ChoosableCoupon): void {
    this.set({ enableCoupons: toggled(this.state().enableCoupons, coupon) });
    this.check(optional);
  }

  /** Asks what the chosen coupons take off together. Only the answer to the latest choice counts. */
  private check(options?: AskOptions): void {
    const request = couponCodeBaseController.checkoutCoupons.ask({ couponCodeIds: chosenIds(this.state().enableCoupons) });
    const checking = this.read(request, options).then((answer) => {
      if (answer && checking === this.latest) {
        const { unreachedIds = [], couponTotalPrice, checkGoodsInfos } = answer;
        this.set({ enableCoupons: withoutUnreached(this.state().enableCoupons, unreachedIds), couponTotalPrice, checkGoodsInfos });
      }
      return !!answer;
    });
    this.latest = checking;
  }

  /** Whether the latest check has succeeded, also if it begins only now. */
  private async isChecked(): Promise<boolean> {
    const { latest } = this;
    const isChecked = await latest;
    return latest === this.latest ? isChecked : this.isChecked();
  }

  /** Hands the choice back, with what it takes off. */
  async onSubmit(): Promise<void> {
    if (!(await this.isChecked())) this.check();
    if (!(await this.isChecked())) return;
    // Whoever left meanwhile has chosen nothing.
    await this.ifOnTop(() => drafts.coupons.write(this.state()));
    this.ifOnTop(goBack);
  }
}
