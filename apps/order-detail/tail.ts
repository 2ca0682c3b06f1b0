import type { CouponPageInfo } from '../../api/coupons/records';
import { chosenCoupon } from '../../api/coupons/rules';
import type { TradeVO } from '../../api/orders/records';
import type { TailPaymentCommit } from '../../api/orders/requests';
import { pointsMoney } from '../../api/orders/sums';
import type { SystemPointsConfigQueryResponse } from '../../api/points/records';
import { maxUsablePoints } from '../../api/points/rules';
import { sub } from '../../core/money';

// The balance of a booking sale, and what the buyer pays of it with coupons and points.

export interface TailChoice {
  couponPageInfo: CouponPageInfo | null;
  /** Null until it is known. */
  pointConfig: SystemPointsConfigQueryResponse | null;
  /** Points that the buyer holds. */
  totalPoint: number;
  showPoint: boolean;
  /** Points to use, as typed. */
  integralInput: string;
}

export interface TailSums {
  couponTotal: number;
  /** The most points that can be used. */
  maxPoint: number;
  usePoint: number;
  /** Left to pay. */
  totalPrice: number;
}

/** Always from the order's own amounts, so that a choice counts once however often it is made. */
export function tailSums({ tradePrice }: Partial<TradeVO>, choice: TailChoice): TailSums {
  const rest = sub(tradePrice?.goodsPrice, tradePrice?.swellPrice);
  const chosen = choice.couponPageInfo?.couponTotalPrice;
  const couponTotal = chosen ? Math.min(chosen, rest) : 0;
  const payable = sub(rest, couponTotal);
  const { maxDeductionRate, overPointsAvailable = 0 } = choice.pointConfig ?? {};
  // Whoever has spent points elsewhere meanwhile may hold too few by now.
  const held = choice.totalPoint < Number(overPointsAvailable) ? 0 : choice.totalPoint;
  const maxPoint = maxUsablePoints({ payable, freight: 0, held }, maxDeductionRate);
  const typed = choice.showPoint && /^\d+$/.test(choice.integralInput) ? Number(choice.integralInput) : 0;
  const usePoint = Math.min(typed, maxPoint);
  return { couponTotal, maxPoint, usePoint, totalPrice: sub(payable, pointsMoney(usePoint)) };
}

/** What orders the balance. */
export function tailCommit(order: Partial<TradeVO>, couponPageInfo: CouponPageInfo | null, points: number): TailPaymentCommit {
  const { id = '', supplier, consignee, tailNoticeMobile } = order;
  return {
    tid: id,
    baseStoreId: supplier?.supplierId,
    commonCodeId: chosenCoupon(couponPageInfo),
    consigneeId: consignee?.id,
    consigneeAddress: consignee?.detailAddress,
    forceCommit: 0,
    isBookingSaleGoods: true,
    orderSource: 'APP',
    points,
    shopName: supplier?.storeName,
    tailNoticeMobile,
    tradeMarketingList: [],
    storeCommitInfoList: [
      {
        storeId: supplier?.storeId ?? '',
        payType: 0,
        invoiceType: -1,
        generalInvoice: {},
        specialInvoice: {},
        specialInvoiceAddress: false,
        invoiceAddressId: '',
        invoiceAddressDetail: '',
        invoiceAddressUpdateTime: null,
        invoiceProjectId: null,
        invoiceProjectName: '',
        invoiceProjectUpdateTime: null,
        buyerRemark: '',
        encloses: '',
        deliverWay: 1,
        ...(couponPageInfo && { couponCodeId: chosenCoupon(couponPageInfo, supplier?.storeId) }),
      },
    ],
  };
}
