import { couponCateController, couponCodeBaseController } from '../../api/coupons/operations';
import type { CouponCateVO, CouponCenterRequest, CouponView } from '../../api/coupons/records';
import { config } from '../../core/config';
import { tip } from '../../core/msg';
import { Actor, Store } from '../../core/quorra';

/** What can hang down from the title bar. */
export type Menu = 'type' | 'cate' | '';

interface CouponCenterState {
  couponCateList: readonly CouponCateVO[];
  /** Null for all coupons. */
  couponCateId: CouponCenterRequest['couponCateId'];
  couponType: CouponCenterRequest['couponType'];
  openMenu: Menu;
  /** Coupons taken since their rows were loaded, by `activityConfigId`. */
  taken: readonly string[];
}

class CouponCenterActor extends Actor<CouponCenterState> {
  defaultState(): CouponCenterState {
    return { couponCateList: [], couponCateId: null, couponType: null, openMenu: '', taken: [] };
  }
}

/** The list stays as it is after this refusal. */
const NOT_NOW = 'K-080203';

export class CouponCenterStore extends Store<CouponCenterActor> {
  /** Brings the rows up to date; the list hands it over. */
  private renew: () => unknown = () => undefined;

  bindActor() {
    return [new CouponCenterActor()];
  }

  /** Begins with the first category. Without categories there are all coupons. */
  async init(): Promise<void> {
    if (this.state().couponCateList.length) return;
    const answer = await this.ask(couponCateController.listCouponCate.ask());
    const couponCateList = answer?.context ?? [];
    this.set({ couponCateList, couponCateId: couponCateList[0]?.couponCateId ?? null });
  }

  initToRefresh(_: () => void, renew: () => unknown): void {
    this.renew = renew;
  }

  /** They will know by themselves what has been taken until now. */
  rowsAsked(): () => void {
    const known = this.state().taken;
    return () => this.set({ taken: this.state().taken.filter((one) => !known.includes(one)) });
  }

  setMenu(openMenu: Menu): void {
    this.set({ openMenu: openMenu === this.state().openMenu ? '' : openMenu });
  }

  closeMenu(): void {
    this.set({ openMenu: '' });
  }

  setCouponCate(couponCateId: CouponCenterState['couponCateId']): void {
    this.set({ couponCateId, openMenu: '' });
  }

  setCouponType(couponType: CouponCenterState['couponType']): void {
    this.set({ couponType, openMenu: '' });
  }

  /** Takes a coupon. A refused one is gone or held already, which newer rows show. */
  async fetchCoupon({ couponId, activityId, activityConfigId }: CouponView): Promise<void> {
    const request = { couponInfoId: couponId, couponActivityId: activityId };
    const answer = await this.send(couponCodeBaseController.customerFetchCoupon.ask(request), { codes: [NOT_NOW] });
    if (answer?.code === config.SUCCESS_CODE) this.set({ taken: [...this.state().taken, activityConfigId] });
    else if (answer) tip(answer.message);
    else await this.renew();
  }
}
