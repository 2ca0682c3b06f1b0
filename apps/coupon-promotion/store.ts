import type { Id } from '../../api/client';
import type { CouponGoodsPageResponse, CouponScopeVO } from '../../api/coupons/records';
import { goodsSort, type GoodsSort } from '../../api/goods/lists';
import { config } from '../../core/config';
import type { ResponseEnvelope } from '../../core/fetch';
import { goTo } from '../../core/pages';
import { Actor, QL } from '../../core/quorra';
import { SaleGoodsActor, saleFiltersQL, SaleGoodsStore, type SaleFilterFields } from '../../zokit/goods-list/sale-store';
import { Confirm } from '../../zokit/overlay/dialog';

interface CouponState {
  couponId: Id;
  /** Its `activityId`. */
  activity: Id;
  /** Empty until it has loaded. */
  couponInfo: Partial<CouponScopeVO>;
}

class CouponPromotionActor extends Actor<CouponState> {
  defaultState(): CouponState {
    return { couponId: '', activity: '', couponInfo: {} };
  }
}

/** What the list asks for, apart from the page. */
export const requestQL = QL('request', [
  'couponId',
  'activity',
  saleFiltersQL,
  (couponId: Id, activity: Id, filters: SaleFilterFields) => ({ couponId, activity, ...filters }),
]);

export class CouponPromotionStore extends SaleGoodsStore<CouponPromotionActor> {
  /** Loads the list anew; it hands this over. */
  private reload: () => void = () => undefined;

  bindActor() {
    return [new SaleGoodsActor(), new CouponPromotionActor()];
  }

  init(couponId: Id = '', activity: Id = ''): void {
    this.set({ couponId, activity });
    this.loadTerms();
  }

  initToRefresh(reload: () => void): void {
    this.reload = reload;
  }

  /** Takes each page of goods. The first one tells of the coupon, and of all that the list can be narrowed down by. */
  dealData({ code, message, context }: ResponseEnvelope<CouponGoodsPageResponse | null>): void {
    if (code !== config.SUCCESS_CODE) return this.whenOnTop(() => Confirm({ text: message, okFn: () => goTo('Main') }));
    if (!this.state().offered) this.set({ couponInfo: context?.couponInfo ?? {} });
    this.takeOffered(context?.esGoodsInfoResponse);
  }

  /** The order that there is already loads the list anew. */
  override setSort(sortType: GoodsSort): void {
    if (sortType === (this.state().sortType ?? goodsSort.default)) this.reload();
    super.setSort(sortType);
  }
}
