import type { Id } from '../../api/client';
import type { CouponPageInfo } from '../../api/coupons/records';
import { cache } from '../../core/cache';
import { customerHere } from '../../core/login-state';
import { sub } from '../../core/money';
import type { PageName } from '../../core/pages';
import { storage } from '../../core/storage';
import type { VisitCalls } from '../../core/visit';
import type { Address, CheckoutDrafts, OrderDraft, PaymentDraft, PointsDraft } from './records';

/** A record that only its own customer gets back: a login may have changed in another window meanwhile. */
const draft = <T extends object>(key: string) => ({
  async read(): Promise<T | null> {
    const { customerId, ...record } = (await storage.getJson<T & { customerId?: string }>(key)) ?? {};
    return customerId === customerHere() ? (record as T) : null;
  },
  write: (record: T) => storage.setJson(key, { ...record, customerId: customerHere() }),
  remove: () => storage.removeItem(key),
});

/**
 * What an order's confirmation and its sub-pages hand each other. Only the page on top reads and writes: a confirmation
 * through `openWithDrafts`, `takeDrafts` and `clearDrafts`, a sub-page the records that it is about.
 */
export const drafts = {
  order: draft<OrderDraft>(cache.ORDER_CONFIRM),
  /** Copy of the order draft for the time that an invoice page has an address page on top. */
  invoice: draft<OrderDraft>(cache.ORDER_INVOICE),
  coupons: draft<CouponPageInfo>(cache.ORDER_CONFIRM_COUPON),
  points: draft<PointsDraft>(cache.ORDER_POINT),
  payment: draft<PaymentDraft>(cache.ORDER_CONFIRM_PAYTYPE),
  delivery: draft<{ deliver: Id }>(cache.ORDER_CONFIRM_DELIVER),
};

/** An address for whichever order comes next. */
export const purchaseAddress = draft<{ defaultAddr?: Address }>(cache.PURCHASE_ADDRESS);

/** A confirmation and what it is about: the stores of the staged purchase, the points goods, the order. */
export interface DraftOwner {
  page: Extract<PageName, 'OrderConfirm' | 'FlashSaleOrderConfirm' | 'PointsOrderConfirm' | 'DemandSheetEdit' | 'OrderDetail'>;
  ids: readonly Id[];
}

const nameOf = ({ page, ids }: DraftOwner): string => [page, ...ids].join(' ');

type Saved = Omit<OrderDraft, 'owner'> & {
  couponPageInfo?: CouponPageInfo | null;
  /** Only while points are used. */
  points?: Omit<PointsDraft, 'couponTotalPrice'>;
  payment?: PaymentDraft;
  deliver?: Id;
};

/** What can't be removed is another order's before long, and nobody's then. */
export async function clearDrafts(): Promise<void> {
  await Promise.all(Object.values(drafts).map(({ remove }) => remove().catch(() => undefined)));
}

/** Takes the place of all drafts there were. */
export async function saveDrafts(owner: DraftOwner, { couponPageInfo, points, payment, deliver, ...order }: Saved): Promise<void> {
  await Promise.all([
    clearDrafts(),
    drafts.order.write({ ...order, owner: nameOf(owner) }),
    couponPageInfo && drafts.coupons.write(couponPageInfo),
    points && drafts.points.write({ ...points, couponTotalPrice: couponPageInfo?.couponTotalPrice }),
    payment && drafts.payment.write(payment),
    deliver !== undefined && drafts.delivery.write({ deliver }),
  ]);
}

/** Opens a sub-page with the drafts it works on. */
export async function openWithDrafts(page: Pick<VisitCalls, 'ifOnTop'>, owner: DraftOwner, saved: Saved, open: () => void): Promise<void> {
  await saveDrafts(owner, saved);
  page.ifOnTop(open);
}

/** Back on top, once it is known what is being ordered. Of another confirmation's drafts only the address counts. */
export function takeDrafts(owner: DraftOwner): Promise<CheckoutDrafts> {
  const reading = readDrafts(owner);
  // Not after the reading: the next sub-page could be open by then, with drafts of its own.
  void clearDrafts();
  return reading;
}

async function readDrafts(owner: DraftOwner): Promise<CheckoutDrafts> {
  const [order, coupons, points, payment, delivery, purchase] = await Promise.all([
    drafts.order.read(),
    drafts.coupons.read(),
    drafts.points.read(),
    drafts.payment.read(),
    drafts.delivery.read(),
    purchaseAddress.read(),
  ]);
  const defaultAddr = [order?.defaultAddr, purchase?.defaultAddr].find((address) => address?.deliveryAddressId);
  if (order?.owner !== nameOf(owner)) return { defaultAddr };

  // Other coupons that take off more than the points were meant for leave them nothing to pay.
  const areOthers = sub(coupons?.couponTotalPrice, points?.couponTotalPrice) !== 0;
  const arePointsIdle = areOthers && sub(coupons?.couponTotalPrice, points?.deductionAmount) > 0;
  return {
    defaultAddr,
    orderConfirm: order.orderConfirm,
    pointsOrderConfirm: order.pointsOrderConfirm,
    couponPageInfo: coupons ?? undefined,
    points: arePointsIdle ? undefined : (points ?? undefined),
    payType: payment?.payType,
    deliver: delivery?.deliver,
  };
}
