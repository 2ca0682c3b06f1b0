import type { CouponCodePageResponse, CouponUse, MyCouponRequest } from '../../api/coupons/records';
import { config } from '../../core/config';
import type { ResponseEnvelope } from '../../core/fetch';
import { goTo } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';
import { Confirm } from '../../zokit/overlay/dialog';

interface MyCouponState {
  useStatus: CouponUse;
  /** That of the coupons in sight: they stay until those of another tab are there. */
  shownStatus: CouponUse;
  couponType: MyCouponRequest['couponType'];
  /** How many there are of each `useStatus`; unknown at first. */
  counts: readonly number[];
  showDrapMenu: boolean;
}

class MyCouponActor extends Actor<MyCouponState> {
  defaultState(): MyCouponState {
    return { useStatus: 0, shownStatus: 0, couponType: null, counts: [], showDrapMenu: false };
  }
}

export class MyCouponStore extends Store<MyCouponActor> {
  /** Loads the list anew; it hands this over. */
  private reload: () => void = () => undefined;

  bindActor() {
    return [new MyCouponActor()];
  }

  initToRefresh(reload: () => void): void {
    this.reload = reload;
  }

  /** Takes each page of coupons. */
  dealData({ code, message, context }: ResponseEnvelope<CouponCodePageResponse | null>): void {
    if (code !== config.SUCCESS_CODE) this.whenOnTop(() => Confirm({ text: message, okFn: () => goTo('UserCenter') }));
    else if (context) this.set({ counts: [context.unUseCount, context.usedCount, context.overDueCount] });
  }

  rowsRenewed(): void {
    this.set({ shownStatus: this.state().useStatus });
  }

  setUseStatus(useStatus: CouponUse): void {
    if (useStatus === this.state().useStatus) this.reload();
    else this.set({ useStatus });
  }

  setCouponType(couponType: MyCouponState['couponType']): void {
    if (couponType === this.state().couponType) this.reload();
    this.set({ couponType, showDrapMenu: false });
  }

  changeDrapMenu(): void {
    this.set({ showDrapMenu: !this.state().showDrapMenu });
  }

  closeDrapMenu(): void {
    this.set({ showDrapMenu: false });
  }
}
