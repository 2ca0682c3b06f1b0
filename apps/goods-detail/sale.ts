import type { AppointmentSaleVO, BookingSaleVO } from '../../api/goods/records';
import { appointmentState, isPresale, onFlashSale } from '../../api/goods/rules';
import type { FlashSaleGoodsVO } from '../../api/marketing/records';
import { flashSaleOf, sceneEnd } from '../../api/marketing/rules';
import { momentOf, shopNow } from '../../core/shop-time';
import { usePresent } from '../../zokit/basic/present';
import type { GoodsPageState } from '../../zokit/goods-detail/actor';
import type { GoodsDetailState } from './actor';

/** The special way in which the SKU on show is sold now. There is one at most; a plain sale has none. */
export interface Sale {
  appointment?: AppointmentSaleVO;
  /** Of the appointment sale. */
  phase: ReturnType<typeof appointmentState>;
  /** Only while it can be booked. */
  booking?: BookingSaleVO;
  flash?: FlashSaleGoodsVO;
  /** It is in a flash sale, whose price isn't known yet, or not any more: nothing can be bought. */
  awaitsFlash?: boolean;
}

type Records = Pick<GoodsPageState, 'goodsInfo'> &
  Pick<GoodsDetailState, 'pointsGoodsId' | 'appointmentSaleVO' | 'bookingSaleVO' | 'flashsaleGoods'>;

export function saleAt({ goodsInfo, pointsGoodsId, appointmentSaleVO, bookingSaleVO, flashsaleGoods }: Records, now = shopNow()): Sale {
  if (pointsGoodsId || goodsInfo.buyPoint) return { phase: '' };
  if (appointmentSaleVO) return { appointment: appointmentSaleVO, phase: appointmentState(appointmentSaleVO, now) };
  if (bookingSaleVO && isPresale(bookingSaleVO, now)) return { booking: bookingSaleVO, phase: '' };
  const isOver = (sale: FlashSaleGoodsVO) => !!sale.activityFullTime && momentOf(sceneEnd(sale)) <= now;
  const flash = flashSaleOf(flashsaleGoods?.filter((sale) => !isOver(sale)), { ...goodsInfo, appointmentSaleVO: null, bookingSaleVO: null });
  return { flash, awaitsFlash: !flash && onFlashSale(goodsInfo) && (!flashsaleGoods || flashsaleGoods.some(isOver)), phase: '' };
}

/** The sale as it is, also when a phase begins or ends while the page is looked at. */
export function useSale(records: Records): Sale {
  usePresent(() => {
    const { phase, booking, flash } = saleAt(records);
    return `${phase}${!!booking}${!!flash}`;
  });
  return saleAt(records);
}
