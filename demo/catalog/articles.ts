import dayjs from 'dayjs';

import type { GoodsSpuDetail } from '../../api/goods/detail';
import { goodsStatus, ON_SHELF, saleType, SELF_RUN, STEP_PRICE, type GoodsInfo, type GoodsIntervalPrice, type GoodsSpecDetail } from '../../api/goods/records';
import { cateName, propsOf } from './categories';
import type { Row, Shelf, Special, Terms } from './shelf';
import { stores, type Store } from './stores';

/** A goods with its SKUs, as its page gets it. */
export type Article = Required<
  Pick<
    GoodsSpuDetail,
    'goods' | 'goodsInfos' | 'goodsSpecs' | 'goodsSpecDetails' | 'goodsIntervalPrices' | 'goodsPropDetailRels' | 'images'
  >
> & { store: Store; terms: Terms; special?: Special };

export const money = (yuan: number): number => Math.round(yuan * 100) / 100;

/** Prices end like a seller's. */
const priceTag = (yuan: number): number => (yuan >= 100 ? Math.round(yuan) : money(yuan));

/** A number below `size` that looks like chance but is the same at each start. */
const chance = (number: number, salt: number, size: number): number => (number * 7919 + salt * 104729 + number * number * 31) % size;

/** One value of each list, in every combination. */
const combinations = <T>(lists: readonly (readonly T[])[]): T[][] =>
  lists.reduce<T[][]>((all, list) => all.flatMap((chosen) => list.map((value) => [...chosen, value])), [[]]);

export function makeArticle(number: number, shelf: Shelf, row: Row, baseUrl: string, openedAt: number): Article {
  const [goodsName, price, specText = '', own = {}] = row;
  const terms: Terms = { ...shelf, ...own };
  const store = stores.find((one) => one.id === shelf.store)!;
  const goodsId = `spu${number}`;
  const picture = (shift: number) => `${baseUrl}/pic/${terms.picture}-${(number + shift) % 8}.png`;

  const goodsSpecs = specText.split('|').filter(Boolean).map((axis, i) => ({ goodsId, specId: number * 10 + i, specName: axis.split(':')[0]! }));
  const valuesOf = specText.split('|').filter(Boolean).map((axis, i) =>
    axis.split(':')[1]!.split(' ').map((detailName, k): GoodsSpecDetail => ({
      goodsId,
      specId: number * 10 + i,
      specDetailId: number * 100 + i * 50 + k,
      detailName,
    })),
  );

  const sold = 20 + chance(number, 1, 180) * (1 + chance(number, 2, 90));
  const evaluations = chance(number, 3, 9) === 0 ? 0 : Math.round(sold * 0.8);
  const addedTime = dayjs(openedAt).subtract(1 + chance(number, 4, 400), 'day').format();
  const common = {
    goodsId,
    goodsName,
    addedFlag: terms.offShelf ? 0 : ON_SHELF,
    addedTime,
    delFlag: 0,
    allowPriceSet: terms.ownSteps ? 1 : 0,
    priceType: terms.steps ? STEP_PRICE : 0,
    saleType: terms.wholesale ? saleType.wholesale : saleType.retail,
    supplierType: store.line,
    companyType: store.selfRun ? SELF_RUN : 1,
    companyInfoId: store.id,
    storeId: store.id,
    storeCateIds: [shelf.cate],
    brandId: store.id,
    cateId: shelf.cate,
    goodsUnit: terms.unit,
    goodsSalesNum: sold,
    goodsEvaluateNum: evaluations,
    goodsFavorableCommentNum: Math.round((evaluations * (88 + chance(number, 5, 13))) / 100),
    goodsCollectNum: Math.round(sold / 7),
  };

  const goodsIntervalPrices: GoodsIntervalPrice[] = [];
  const scale = (of: Partial<GoodsIntervalPrice>, from: number, firstId: number) => {
    const steps = terms.steps!.map(([count, factor], i) => ({ ...of, goodsId, intervalPriceId: firstId + i, count, price: priceTag(from * factor) }));
    goodsIntervalPrices.push(...steps);
    return steps;
  };
  const firstPrice = typeof price === 'number' ? price : price[0]!;
  const shared = terms.steps && !terms.ownSteps ? scale({ type: 0 }, firstPrice, number * 1000) : undefined;

  const goodsInfos = combinations(valuesOf)
    .filter((values) => !terms.without || values.map((value) => value.detailName).join(' ') !== terms.without)
    .map((values, i): GoodsInfo => {
      const goodsInfoId = `sku${number}-${i + 1}`;
      const places = values.map((value, axis) => valuesOf[axis]!.indexOf(value));
      const [first = 0, ...others] = places;
      const base = typeof price === 'number' ? price * (1 + first * 0.03) : price[first]!;
      const salePrice = priceTag(base * (1 + others.reduce((sum, place) => sum + place, 0) * 0.04));
      const steps = terms.steps && (shared ?? scale({ type: 1, goodsInfoId }, salePrice, number * 1000 + (i + 1) * 10));
      const colour = goodsSpecs.findIndex((spec) => spec.specName === '颜色');
      return {
        ...common,
        goodsInfoId,
        goodsInfoName: goodsName,
        goodsInfoNo: `8${number}${String(i + 1).padStart(2, '0')}`,
        goodsInfoImg: picture(places[colour] ?? 0),
        goodsStatus: goodsStatus.available,
        specText: values.map((value) => value.detailName).join(' '),
        mockSpecIds: values.map((value) => value.specId),
        mockSpecDetailIds: values.map((value) => value.specDetailId),
        cateName: cateName(shelf.cate),
        storeName: store.name,
        stock: terms.stock,
        count: terms.wholesale && i > 0 ? 0 : (terms.min ?? 0),
        maxCount: terms.max,
        salePrice,
        marketPrice: priceTag(salePrice * 1.08),
        intervalPriceIds: steps?.map((step) => step.intervalPriceId),
        intervalMinPrice: steps?.at(-1)!.price,
        intervalMaxPrice: steps?.[0]!.price,
        priceNegotiable: !!terms.negotiable,
        buyPoint: terms.points,
        enterPrisePrice: terms.enterprise && priceTag(salePrice * terms.enterprise),
        distributionGoodsAudit: terms.commission ? 2 : 0,
        distributionCommission: terms.commission && money(salePrice * terms.commission),
        grouponPrice: terms.group && priceTag(salePrice * terms.group[1]),
      };
    });

  const goodsPropDetailRels = propsOf(shelf.cate).flatMap(({ propId, goodsPropDetails }) => {
    const named = goodsPropDetails.filter(({ detailName }) => goodsName.includes(detailName));
    const longest = named.sort((a, b) => b.detailName.length - a.detailName.length)[0];
    return longest ? { goodsId, propId, detailId: longest.detailId } : [];
  });
  const images = [0, 1, 2].map((shift) => ({ imageId: number * 10 + shift, goodsId, artworkUrl: picture(shift) }));
  const facts = [['品牌', store.brand], ['类别', cateName(shelf.cate)], ['单位', terms.unit!], ['发货', store.company]];

  return {
    goods: {
      ...common,
      goodsNo: `8${number}`,
      goodsSubtitle: store.promise,
      goodsImg: picture(0),
      goodsInfoIds: goodsInfos.map((sku) => sku.goodsInfoId),
      marketPrice: goodsInfos[0]!.marketPrice,
      linePrice: 0,
      moreSpecFlag: goodsInfos.length > 1 ? 1 : 0,
      singleSpecFlag: goodsInfos.length === 1,
      supplierName: store.company,
      goodsDetail: `<h3>${goodsName}</h3><table>${facts.map(([name, value]) => `<tr><th>${name}</th><td>${value}</td></tr>`).join('')}</table><p>${store.promise}。</p>${images.map(({ artworkUrl }) => `<img src="${artworkUrl}" style="width:100%">`).join('')}`,
    },
    goodsInfos,
    goodsSpecs,
    goodsSpecDetails: valuesOf.flat(),
    goodsIntervalPrices,
    goodsPropDetailRels,
    images,
    store,
    terms,
    special: terms.special,
  };
}
