import dayjs from 'dayjs';

import { sceneStatus, type FlashSaleActivityVO, type FlashSaleCateVO, type FlashSaleGoodsVO } from '../../../api/marketing/records';
import { money } from '../../catalog/articles';
import type { Shop } from '../../shop';
import { State } from '../../state';

const HOUR = 3_600_000;
const SCENE_HOURS = 2;
const PIECES = 200;
/** Place of a goods that is always gone when its scene runs. */
const SOLD_OUT = 8;

/** What the operator and the buyers have done to the flash sale. */
export const channel = new State((_: Shop) => ({
  /** Milliseconds by which the scenes come before their time. */
  early: 0,
  isClosed: false,
  /** Milliseconds that buyers wait at least, while the shop sorts out who gets the goods. */
  wait: 3000,
  /** Whoever waits next for a goods gets none. */
  refusesNext: false,
  /** Pieces that buyers got, by the offer's number. */
  bought: new Map<number, number>(),
}));

/** Each with the stores whose goods it holds. */
const cates: readonly (FlashSaleCateVO & { storeIds: readonly number[] })[] = [
  { cateId: 1, cateName: '水泥砂石', storeIds: [1004, 1005] },
  { cateId: 2, cateName: '外加剂与涂料', storeIds: [1008] },
  { cateId: 3, cateName: '管材配件', storeIds: [1007, 1012] },
  { cateId: 4, cateName: '清洁能源', storeIds: [1011] },
];

export const flashCates: readonly FlashSaleCateVO[] = cates.map(({ storeIds: _, ...cate }) => cate);

/** Scenes in sight, by how many come before them, counted from the one that runs; the last is that of tomorrow. */
const inSight = [-1, 0, 1, 2, 24 / SCENE_HOURS];

const statusOf = (place: number): string => {
  if (place < 0) return sceneStatus.ended;
  if (!place) return '抢购中';
  return place < 24 / SCENE_HOURS ? sceneStatus.soon : sceneStatus.tomorrow;
};

export interface Scene extends FlashSaleActivityVO {
  offers: readonly FlashSaleGoodsVO[];
}

/** One begins at every even hour. All have the same goods, with new numbers and in another order. */
function sceneAt(shop: Shop, place: number): Scene {
  const { early, bought } = channel.of(shop);
  const hour = dayjs().add(early, 'ms').startOf('hour');
  const planned = hour.subtract(hour.hour() % SCENE_HOURS, 'hour').add(place * SCENE_HOURS, 'hour');
  const start = planned.subtract(early, 'ms');
  const times = { activityDate: start.format('YYYY-MM-DD'), activityTime: start.format('HH:mm'), activityFullTime: start.format() };
  const offers = shop.catalog.articles
    .flatMap((article) => (article.terms.flash ? article.goodsInfos.map((goodsInfo) => ({ article, goodsInfo })) : []))
    .map(({ article: { goods, terms, store }, goodsInfo }, index): FlashSaleGoodsVO => {
      const id = Math.floor(planned.unix() / 3600) * 100 + index;
      const before = place > 0 ? 0 : place < 0 || index === SOLD_OUT ? PIECES : 36 + ((index * 53) % 140);
      const salesVolume = before + (bought.get(id) ?? 0);
      return {
        id,
        goodsId: goodsInfo.goodsId,
        goodsInfoId: goodsInfo.goodsInfoId,
        goods,
        goodsInfo,
        price: money(goodsInfo.salePrice! * terms.flash!),
        stock: Math.max(0, PIECES - salesVolume),
        minNum: 1,
        maxNum: 5,
        salesVolume,
        postage: index % 2,
        specText: goodsInfo.specText,
        ...times,
        cateId: cates.find(({ storeIds }) => storeIds.includes(store.id))?.cateId ?? undefined,
        storeId: store.id,
        storeName: store.name,
      };
    });
  const first = (planned.unix() / 3600 / SCENE_HOURS) % offers.length;
  return {
    ...times,
    activityEndTime: start.add(SCENE_HOURS, 'hour').format(),
    status: statusOf(place),
    goodsNum: offers.length,
    offers: [...offers.slice(first), ...offers.slice(0, first)],
  };
}

export const scenesOf = (shop: Shop): Scene[] => (channel.of(shop).isClosed ? [] : inSight.map((place) => sceneAt(shop, place)));

export const runningOffers = (shop: Shop): readonly FlashSaleGoodsVO[] => (channel.of(shop).isClosed ? [] : sceneAt(shop, 0).offers);

/** Ends the scene that runs at a moment. */
export function endSceneAt(shop: Shop, moment: number): void {
  const length = SCENE_HOURS * HOUR;
  const midnight = dayjs(moment).startOf('day').valueOf();
  channel.of(shop).early = (length - ((moment - midnight) % length)) % length;
}
