import dayjs from 'dayjs';

import { ON_SHELF } from '../../../api/goods/records';
import { hasAddButton } from '../../../api/goods/rules';
import type { PointsExchange, PointsGoodsVO } from '../../../api/points/records';
import type { Customer } from '../../customers';
import { Refusal } from '../../route';
import type { Shop } from '../../shop';
import { State } from '../../state';
import { points } from '../points/ledger';

/** What the shop gives for points, with the pieces that are left. */
export const pointsOffers = new State(({ catalog, openedAt }: Shop): PointsGoodsVO[] => {
  const day = (days: number) => dayjs(openedAt).add(days, 'day').format();
  const offer = (goodsInfoId: string, price: number, stock: number): PointsGoodsVO => {
    const { goods } = catalog.articleOf(goodsInfoId)!;
    const goodsInfo = catalog.sku(goodsInfoId)!;
    const { goodsId, specText } = goodsInfo;
    return {
      pointsGoodsId: `points-${goodsInfoId}`,
      goodsId, goodsInfoId, goods, goodsInfo, specText,
      points: price, stock, maxStock: stock, sales: 0, status: 1, beginTime: day(-20), endTime: day(40),
    };
  };
  const { pointsOffer, noSpec, limited } = catalog.special;
  const [first, second] = catalog.articleOf(pointsOffer.goodsInfoId)!.goodsInfos;
  /** Small things that every building site needs. */
  const handy = catalog.articles.filter(({ terms, goodsInfos: [sku] }) => !terms.offShelf && !terms.special && hasAddButton(sku!) && (sku!.marketPrice ?? 0) < 400);
  return [
    offer(first!.goodsInfoId, 260, 26),
    offer(second!.goodsInfoId, 240, 0),
    offer(noSpec.goodsInfoId, 120, 300),
    offer(limited.goodsInfoId, 4800, 5),
    ...handy.slice(0, 9).map(({ goodsInfos: [sku] }, index) => offer(sku!.goodsInfoId, Math.ceil(sku!.marketPrice! / 10) * 40, 20 + index * 15)),
  ];
});

export function pointsOfferOf(shop: Shop, pointsGoodsId: unknown): PointsGoodsVO {
  const offer = pointsOffers.of(shop).find((one) => one.pointsGoodsId === String(pointsGoodsId));
  if (offer?.goodsInfo?.addedFlag !== ON_SHELF) throw new Refusal('K-120001', '该积分商品已失效');
  return offer;
}

/** The offer, if the customer can have so many pieces of it. */
export function checkExchange(shop: Shop, customer: Customer, { pointsGoodsId, num }: PointsExchange): PointsGoodsVO {
  const offer = pointsOfferOf(shop, pointsGoodsId);
  if (!Number.isInteger(num) || num < 1) throw new Refusal('K-030003', '请选择兑换数量');
  if (num > offer.stock) throw new Refusal('K-120002', '积分商品库存不足');
  if (offer.points * num > points.of(customer).balance) throw new Refusal('K-120003', '积分不足');
  return offer;
}
