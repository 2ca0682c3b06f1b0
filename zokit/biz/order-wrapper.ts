import type { TradeItem, TradeVO } from '../../api/orders/records';
import { deliverStateText, discountOf, goodsAmount, invoiceText, orderStateText, payStateText, pictures, totalNum } from '../../api/orders/rules';
import { addZero, formatDate, type Amount } from '../../core/util';

/** Pages hide the line of an amount that equals 0, which "0.00" does not. */
const amountOrZero = (amount: Amount): string | 0 => (Number(amount) ? addZero(amount) : 0);

const none: readonly TradeItem[] = [];

/** What pages show of an order, whatever its record lacks. Each value is read when it is asked for. */
export function OrderWrapper(record: Partial<TradeVO> | null | undefined) {
  const order = record ?? {};
  const state = order.tradeState;
  const price = order.tradePrice;
  return {
    orderNo: () => order.id,
    /** Empty for a state that has no text, like the three below. */
    orderState: () => orderStateText(order),
    orderPayState: () => payStateText[state?.payState ?? ''] ?? '',
    orderDeliveryState: () => deliverStateText[state?.deliverStatus ?? ''] ?? '',
    orderInvoice: () => invoiceText[order.invoice?.type ?? ''] ?? '',
    createTime: () => (state?.createTime ? formatDate(state.createTime) : ''),
    isPayed: () => state?.payState !== 'NOT_PAID',
    isVoidTrade: () => state?.flowState === 'VOID',
    obsoleteReason: () => state?.obsoleteReason || '-',

    buyerName: () => order.consignee?.name,
    buyerPhone: () => order.consignee?.phone,
    buyerAddress: () => order.consignee?.detailAddress ?? '',
    buyerRemark: () => order.buyerRemark || '无',
    sellerRemark: () => order.sellerRemark || '无',
    /** Pictures that the buyer attached. */
    encloses: () => pictures(order.encloses).map((image) => ({ image })),

    storeName: () => order.supplier?.storeName,
    storeId: () => order.supplier?.storeId,
    isSelf: () => order.supplier?.isSelf,
    /** "CUSTOMER" when the buyer placed the order. */
    platform: () => order.platform,
    payId: () => order.payInfo?.payTypeId,

    tradeItems: () => order.tradeItems ?? none,
    gifts: () => order.gifts ?? none,
    totalNum: () => totalNum(order.tradeItems),

    totalPrice: () => addZero(price?.totalPrice),
    goodsPrice: () => addZero(goodsAmount(price)),
    reductionPrice: () => addZero(discountOf(price, 0)),
    discountPrice: () => addZero(discountOf(price, 1)),
    deliveryPrice: () => addZero(price?.deliveryPrice),
    couponPrice: () => amountOrZero(price?.couponPrice),
    pointsPrice: () => amountOrZero(price?.pointsPrice),
    /** What a distributor earns on the order. */
    commission: () => amountOrZero(order.commission),
    points: () => price?.points,
  };
}
