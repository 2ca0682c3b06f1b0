import { add, mul } from '../../core/money';
import { momentOf } from '../../core/shop-time';
import { formatDate } from '../../core/date-text';
import type { GoodsInfo } from '../goods/records';
import {
  marketingType,
  sceneStatus,
  subType,
  type FlashSaleActivityListResponse,
  type FlashSaleCateVO,
  type FlashSaleGoodsVO,
  type FullGiftLevelVO,
  type MarketingVO,
} from './records';

export const marketingTitles: Readonly<Record<number, string | undefined>> = {
  [marketingType.reduction]: '满减活动',
  [marketingType.discount]: '满折活动',
  [marketingType.gift]: '满赠活动',
  [marketingType.bundle]: '打包一口价',
  [marketingType.multiBuy]: '多买多惠',
};

/** 0.85 of the price is "8.5" 折. */
export const tenths = (fraction: number): string => String(mul(fraction, 10));

/** Text of one level in two parts, for lists that write the first part once. */
type LevelText = readonly [lead: '满' | '第' | '买' | '', rest: string];

function levels(marketing: MarketingVO): LevelText[] {
  const counted = new Set<number>([subType.reductionByCount, subType.discountByCount, subType.giftByCount]).has(marketing.subType);
  const threshold = (level: { fullAmount?: number; fullCount?: number }) =>
    counted ? `${level.fullCount ?? 0}件` : `${Number(level.fullAmount ?? 0)}`;
  switch (marketing.marketingType) {
    case marketingType.reduction:
      return (marketing.fullReductionLevelList ?? []).map((level) => ['满', `${threshold(level)}减${Number(level.reduction ?? 0)}`]);
    case marketingType.discount:
      return (marketing.fullDiscountLevelList ?? []).map((level) => ['满', `${threshold(level)}享${tenths(level.discount)}折`]);
    case marketingType.gift:
      return (marketing.fullGiftLevelList ?? []).map((level) => ['满', threshold(level)]);
    case marketingType.bundle:
      return (marketing.buyoutPriceLevelList ?? []).map((level) => ['', `${level.choiceCount}件${Number(level.fullAmount)}元`]);
    case marketingType.multiBuy:
      return (marketing.halfPriceSecondPieceLevel ?? []).map(({ number, discount }) =>
        discount === 0 ? ['买', `${number - 1}送1`] : ['第', `${number}件${discount}折`],
      );
    default:
      return [];
  }
}

/** "满100减10,满200减30": each level of a promotion by itself. */
export const levelTexts = (marketing: MarketingVO): string[] => levels(marketing).map((parts) => parts.join(''));

/** "满100减10,200减30": a promotion in one line. */
export function promotionText(marketing: MarketingVO): string {
  const all = levels(marketing);
  if (!all.length) return '';
  const fullWidth = marketing.marketingType === marketingType.bundle || marketing.marketingType === marketingType.multiBuy;
  const end = marketing.marketingType === marketingType.gift ? '获赠品，赠完为止' : '';
  return all[0]![0] + all.map(([, rest]) => rest).join(fullWidth ? '，' : ',') + end;
}

export const giftLevelText = ({ fullAmount, fullCount, giftType }: FullGiftLevelVO): string =>
  `满${fullAmount ? `${Number(fullAmount)}元` : `${fullCount ?? 0}件`}可获以下赠品，可选${giftType ? '1种' : '全部'}`;

/** The gifts of one level with their numbers of pieces. */
export const levelGifts = (level: FullGiftLevelVO, gifts: readonly GoodsInfo[] = []): { sku: GoodsInfo; num: number }[] =>
  (level.fullGiftDetailList ?? []).flatMap(({ productId, productNum }) => {
    const sku = gifts.find((gift) => gift.goodsInfoId === productId);
    return sku ? { sku, num: productNum } : [];
  });

/** The flash sale's categories behind one for the goods of all, unless they come with it. */
export const withAllCates = (cates: readonly FlashSaleCateVO[] = []): FlashSaleCateVO[] =>
  cates[0]?.cateId != null ? [{ cateId: null, cateName: '全部' }, ...cates] : [...cates];

/** Index of the scene to show first, or -1. */
export const presentScene = ({ flashSaleActivityVOList = [], recentDate, recentTime }: FlashSaleActivityListResponse): number =>
  flashSaleActivityVOList.findIndex((scene) => scene.activityDate === recentDate && scene.activityTime === recentTime);

/** Share of a flash sale's pieces that is sold, in whole percent. */
export function soldPercent({ stock, salesVolume }: Pick<FlashSaleGoodsVO, 'stock' | 'salesVolume'>): number {
  const all = add(stock, salesVolume);
  return all > 0 ? Math.round((salesVolume * 100) / all) : 100;
}

export interface RushButton {
  text: string;
  /** Grey when not. */
  lit: boolean;
  showSold: boolean;
}

/** Button of a goods in a scene of the flash sale, by the scene's state and the pieces left. */
export function rushButton(status: string, stock: number): RushButton {
  if (status === sceneStatus.ended) return { text: '已结束', lit: false, showSold: false };
  if (status === sceneStatus.soon || status === sceneStatus.tomorrow) return { text: '即将开始', lit: true, showSold: true };
  return stock > 0 ? { text: '去抢购', lit: true, showSold: true } : { text: '已抢完', lit: false, showSold: false };
}

type SkuInSales = Pick<GoodsInfo, 'goodsInfoId' | 'buyPoint' | 'appointmentSaleVO' | 'bookingSaleVO'>;

/** The flash sale that a SKU is in. None with fewer pieces left than one must buy, for points, or in another sale. */
export const flashSaleOf = (sales: readonly FlashSaleGoodsVO[] | undefined, sku: SkuInSales): FlashSaleGoodsVO | undefined =>
  sku.buyPoint || sku.appointmentSaleVO || sku.bookingSaleVO
    ? undefined
    : sales?.findLast((sale) => sale.goodsInfoId === sku.goodsInfoId && Number(sale.stock) >= Number(sale.minNum));

const SCENE_HOURS = 2;

/** When the scene of a flash sale ends. */
export const sceneEnd = (sale: Pick<FlashSaleGoodsVO, 'activityFullTime'>): string =>
  formatDate(momentOf(sale.activityFullTime) + SCENE_HOURS * 3_600_000);
