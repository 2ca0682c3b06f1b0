import type { AppointmentSaleVO, BookingSaleVO } from '../../api/goods/records';
import { appointmentState, isPresale } from '../../api/goods/rules';
import type { FlashSaleGoodsVO } from '../../api/marketing/records';
import { flashSaleOf } from '../../api/marketing/rules';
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
}

type Records = Pick<GoodsPageState, 'goodsInfo'> &
  Pick<GoodsDetailState, 'pointsGoodsId' | 'appointmentSaleVO' | 'bookingSaleVO' | 'flashsaleGoods'>;

export function saleAt({ goodsInfo, pointsGoodsId, appointmentSaleVO, bookingSaleVO, flashsaleGoods }: Records, now = Date.now()): Sale {
  if (pointsGoodsId || goodsInfo.buyPoint) return { phase: '' };
  if (appointmentSaleVO) return { appointment: appointmentSaleVO, phase: appointmentState(appointmentSaleVO, now) };
  if (bookingSaleVO && isPresale(bookingSaleVO, now)) return { booking: bookingSaleVO, phase: '' };
  return { flash: flashSaleOf(flashsaleGoods ?? [], { ...goodsInfo, appointmentSaleVO: null, bookingSaleVO: null }), phase: '' };
}

/** The sale as it is, also when a phase begins or ends while the page is looked at. */
export function useSale(records: Records): Sale {
  usePresent(() => {
    const { phase, booking } = saleAt(records);
    return `${phase}${!!booking}`;
  });
  return saleAt(records);
}
