import type { CouponView } from '../../api/coupons/records';
import type { GoodsBrandVO, GoodsPropVO } from '../../api/goods/lists';
import type { GoodsInfo } from '../../api/goods/records';
import type { StoreBaseResponse } from '../../api/stores/records';
import { Actor } from '../../core/quorra';
import type { ShownGoods } from './shown-goods';

export interface GoodsPageState extends ShownGoods {
  goodsBrand: GoodsBrandVO | null;
  /** Of the goods' category. */
  goodsProps: readonly GoodsPropVO[];
  /** The buyer has it among the favourites. */
  follow: boolean;
  /** Null until it is known, and when it can't be visited. */
  store: StoreBaseResponse | null;
  /** The store has people to chat with; undefined until that is known. */
  serviceFlag?: boolean;
  /** Address of the shop's mobile site, without a closing slash; empty until it is known. */
  h5Url: string;
  logo: string;
  /** Coupons on offer, for the sheet that is open while `couponShow`. */
  couponInfos: readonly CouponView[];
  couponShow: boolean;
  /** The spec chooser is open. */
  showRetailSaleVisible: boolean;
  showShare: boolean;
  /** The video lies over the first picture. It plays while that one is in sight. */
  showVideo: boolean;
  ifPlay: boolean;
}

const noSku: GoodsInfo = { goodsId: '', goodsInfoId: '', goodsInfoName: '' };

/** What goods pages have in common. The goods itself is there as soon as they show. */
export class GoodsPageActor extends Actor<GoodsPageState> {
  defaultState(): GoodsPageState {
    return {
      goods: noSku,
      goodsInfos: [],
      goodsInfo: noSku,
      spuContext: { goods: noSku, goodsInfos: [], skuId: '' },
      images: [],
      couponLabels: [],
      goodsBrand: null,
      goodsProps: [],
      follow: false,
      store: null,
      serviceFlag: undefined,
      h5Url: '',
      logo: '',
      couponInfos: [],
      couponShow: false,
      showRetailSaleVisible: false,
      showShare: false,
      showVideo: false,
      ifPlay: false,
    };
  }
}
