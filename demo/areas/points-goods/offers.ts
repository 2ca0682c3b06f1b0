/*
 * Holds the goods that can be had for points and decides whether a customer may exchange them. The
 * list is made for each shop from its catalog, with prices in points derived from the sale prices.
 * Its rows are live: stock and sales change as orders come and go, and the checks read them
 * afresh. A check changes nothing itself, so it can run once for the preview and again for the
 * commit.
 */
import dayjs from 'dayjs';

import { ON_SHELF } from '../../../api/goods/records';
import type { FlashSaleCateVO } from '../../../api/marketing/records';
import type { PointsExchange, PointsGoodsVO } from '../../../api/points/records';
import { Const } from '../../../core/const';
import { withDescendants } from '../../catalog/categories';
import type { Customer } from '../../customers';
import { Refusal } from '../../route';
import type { Shop } from '../../shop';
import { State } from '../../state';
import { hasPoints } from '../points';
import { points } from '../points/ledger';

/** The mall's own categories, by the shop's that they take together. Nothing is offered in the last one yet. */
const cates = [
  ['涂料防水', 1250],
  ['管材管件', 1240],
  ['砂石砖瓦', 1255],
  ['外加剂', 1220],
  ['设备配件', 1290],
  ['光伏储能', 1199],
  ['检测服务', 1270],
] as const;

/**
 * Ids count from 1 by place in the table, so moving a row changes the ids that lists are filtered
 * by.
 */
export const pointsCates: FlashSaleCateVO[] = cates.map(([cateName], index) => ({ cateId: index + 1, cateName, sort: index + 1 }));

/**
 * Finds the first mall category whose root, or something below it, is the given category. If none
 * fits, findIndex gives -1, and the element at -1 is undefined.
 */
const cateOf = (cateId: number): FlashSaleCateVO | undefined =>
  pointsCates[cates.findIndex(([, ...roots]) => roots.some((root) => withDescendants(root).includes(cateId)))];

/** Things that every building site needs, with the pieces that there are. */
const handy = [
  ['46号抗磨液压油 18L', 80],
  ['集中润滑脂 15kg', 120],
  ['内墙抗菌乳胶漆 18L', 60],
  ['125泵管卡箍', 900],
  ['304不锈钢薄壁给水管', 2000],
  ['水性脱模剂 200kg桶装', 24],
  ['粉料仓除尘滤芯', 150],
  ['光伏彩钢瓦夹具', 3000],
  ['切割环', 30],
  ['仿石透水砖 200×100×60', 9000],
  ['户用并网逆变器 10kW', 12],
  ['移动储能电源 5kWh', 3],
] as const;

/** What the shop gives for points, with the pieces that are left. */
export const pointsOffers = new State(({ catalog, openedAt }: Shop): PointsGoodsVO[] => {
  const day = (days: number) => dayjs(openedAt).add(days, 'day').format();
  // Goods must be in the catalog, or building the whole list throws. Points are rounded to a whole
  // number, and stock and maxStock start equal. An offer runs from 20 days before the opening to
  // 40 after it.
  const offer = (goodsInfoId: string, stock: number): PointsGoodsVO => {
    const { goods } = catalog.articleOf(goodsInfoId)!;
    const goodsInfo = catalog.sku(goodsInfoId)!;
    const { goodsId, specText } = goodsInfo;
    const pointsGoodsCate = cateOf(goodsInfo.cateId!);
    return {
      pointsGoodsId: `points-${goodsInfoId}`,
      goodsId, goodsInfoId, goods, goodsInfo, specText, pointsGoodsCate,
      cateId: pointsGoodsCate?.cateId ?? undefined,
      points: Math.round(goodsInfo.salePrice! * Const.pointRatio), stock, maxStock: stock, sales: 0, status: 1, beginTime: day(-20), endTime: day(40),
    };
  };
  const { pointsOffer, noSpec, limited } = catalog.special;
  // These goods need at least two specifications. The second gets no stock, so the list has a
  // sold-out offer beside one that can be had.
  const [first, second] = catalog.articleOf(pointsOffer.goodsInfoId)!.goodsInfos;
  return [
    offer(first!.goodsInfoId, 26),
    offer(second!.goodsInfoId, 0),
    offer(noSpec.goodsInfoId, 300),
    offer(limited.goodsInfoId, 5),
    ...handy.map(([name, stock]) => offer(catalog.articles.find(({ goods }) => goods.goodsName === name)!.goodsInfos[0]!.goodsInfoId, stock)),
  ];
});

export function pointsOfferOf(shop: Shop, pointsGoodsId: unknown): PointsGoodsVO {
  const offer = pointsOffers.of(shop).find((one) => one.pointsGoodsId === String(pointsGoodsId));
  // An unknown id and goods off the shelf get the same refusal, since a missing offer has no flag
  // to compare.
  if (offer?.goodsInfo?.addedFlag !== ON_SHELF) throw new Refusal('K-120001', '该积分商品已失效');
  return offer;
}

export function checkIsOpen(shop: Shop): void {
  if (!hasPoints(shop)) throw new Refusal('K-120013', '商城暂未开放积分兑换');
}

/** The offer, if the customer can have so many pieces of it. */
export function checkExchange(shop: Shop, customer: Customer, { pointsGoodsId, num }: PointsExchange): PointsGoodsVO {
  checkIsOpen(shop);
  const offer = pointsOfferOf(shop, pointsGoodsId);
  // Refuses 0, negative and broken numbers, and also the text '2', before num is used in the sums
  // below.
  if (!Number.isInteger(num) || num < 1) throw new Refusal('K-030003', '请选择兑换数量');
  if (num > offer.stock) throw new Refusal('K-120002', '积分商品库存不足');
  // Compares the total, so a balance that is exactly enough passes.
  if (offer.points * num > points.of(customer).balance) throw new Refusal('K-010208', '积分不足');
  return offer;
}
