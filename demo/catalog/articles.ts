/*
 * Turns one row of a shelf into a complete goods with its SKUs, step prices, properties, pictures
 * and page text. `makeArticle` merges the terms, expands the specification text into combinations
 * of values, prices each of them, and repeats the common fields in the goods and its SKUs. Figures
 * that look random come from `chance`, which depends on nothing but the article's number and a
 * salt. The ids are built from that number too, so two articles must not share one.
 */
import { areaList } from '@vant/area-data';
import dayjs from 'dayjs';

import type { GoodsImage, GoodsSpuDetail } from '../../api/goods/detail';
import { supplierType } from '../../api/orders/codes';
import {
  APPROVED,
  goodsStatus,
  ON_SHELF,
  saleType,
  SELF_RUN,
  STEP_PRICE,
  type CouponLabel,
  type Goods,
  type GoodsInfo,
  type GoodsIntervalPrice,
  type GoodsSpec,
  type GoodsSpecDetail,
} from '../../api/goods/records';
import { cateName, propsOf, SCAFFOLDS } from './categories';
import { tintOf } from '../tints';
import { couponsOn } from './coupons';
import type { Row, Shelf, Terms } from './shelf';
import { stores, type Store } from './stores';

/** A goods with its SKUs, as its page gets it. */
export type Article = Required<
  Pick<
    GoodsSpuDetail,
    'goods' | 'goodsInfos' | 'goodsSpecs' | 'goodsSpecDetails' | 'goodsIntervalPrices' | 'goodsPropDetailRels' | 'images'
  >
> & { store: Store; terms: Terms };

export const activityId = (goodsId: string): string => `groupon-${goodsId}`;

/**
 * Rounds to two decimals, so that 0.1 * 3 comes out as 0.3.
 */
export const money = (yuan: number): number => Math.round(yuan * 100) / 100;

/** Prices end like a seller's. */
const priceTag = (yuan: number): number => (yuan >= 100 ? Math.round(yuan) : money(yuan));

/** From 0 to 1, like chance but the same at each start. */
function chance(number: number, salt: number): number {
  // The salt lets one article have several unrelated figures. 1 to 6 are in use below, and a
  // figure that reused one would move in step with the other.
  const mixed = Math.imul(number ^ (salt * 0x9e3779b1), 0x85ebca6b);
  // The unsigned shift leaves 24 bits, so dividing by 2 ** 24 gives at least 0 and always less
  // than 1.
  return (Math.imul(mixed ^ (mixed >>> 13), 0xc2b2ae35) >>> 8) / 2 ** 24;
}

/** One value of each list, in every combination. */
const combinations = <T>(lists: readonly (readonly T[])[]): T[][] =>
  lists.reduce<T[][]>((all, list) => all.flatMap((chosen) => list.map((value) => [...chosen, value])), [[]]);

/** Fields of a goods that its SKUs repeat. */
type InBoth = Partial<Pick<Goods, keyof Goods & keyof GoodsInfo>>;

/** What sells well costs little. */
function popularity(number: number, price: number): InBoth {
  // Sales are bounded by turnover and by a cap between 40,000 and 90,000: at a price of 438 they
  // cannot exceed 13,699, while cheap goods run into the cap.
  const goodsSalesNum = Math.ceil(Math.min((chance(number, 1) * 6_000_000) / price, 40_000 + chance(number, 2) * 50_000));
  // About one goods in ten gets no reviews at all, so the client's empty state occurs too.
  const goodsEvaluateNum = chance(number, 3) < 0.1 ? 0 : Math.ceil(goodsSalesNum * chance(number, 4) * 0.3);
  return {
    goodsSalesNum,
    goodsEvaluateNum,
    goodsFavorableCommentNum: Math.round(goodsEvaluateNum * (0.88 + chance(number, 6) * 0.12)),
    goodsCollectNum: Math.round(goodsSalesNum / 7),
  };
}

const description = (name: string, unit: string | undefined, store: Store, pictures: readonly string[]): string => {
  const facts = [['品牌', store.brand], ['计量单位', unit], ['发货', store.company], ['服务', store.promise]];
  const rows = facts.map(([fact, value]) => `<tr><th>${fact}</th><td>${value}</td></tr>`).join('');
  return `<div style="padding:12px"><h3>${name}</h3><table cellpadding="4" style="text-align:left">${rows}</table></div>${pictures.map((url) => `<img src="${url}" style="width:100%">`).join('')}`;
};

export function makeArticle(number: number, shelf: Shelf, row: Row, baseUrl: string, openedAt: number): Article {
  const [goodsName, price, specText = '', own = {}] = row;
  // The row's own terms win over the shelf's. Store and category are read from the shelf alone.
  const terms: Terms = { ...shelf, ...own };
  const store = stores.find((one) => one.id === shelf.store)!;
  const goodsId = `spu${number}`;
  const picture = (colour = terms.colour) => `${baseUrl}/pic/${terms.picture}-${tintOf(colour, number)}.png`;
  // A list of prices has one for each value of the first specification. The first of them stands
  // for the goods in sales figures, line price and shared steps.
  const firstPrice = typeof price === 'number' ? price : price[0]!;

  // Reads `颜色:砖红 深灰|供货:干混 湿拌` as two axes: `|` parts them, `:` ends the name and spaces part the
  // values, so none of these may occur inside a value. An empty text gives no axes.
  const axes = specText.split('|').filter(Boolean).map((axis) => axis.split(':') as [name: string, values: string]);
  const goodsSpecs = axes.map(([specName], i): GoodsSpec => ({ goodsId, specId: number * 10 + i, specName }));
  // Detail ids leave 50 places for each axis: article 7 has 700 onwards for the first and 750
  // onwards for the second. A third axis would run into the ids of article 8.
  const valuesOf = axes.map(([, values], i) =>
    values.split(' ').map((detailName, k): GoodsSpecDetail => ({
      goodsId,
      specId: number * 10 + i,
      specDetailId: number * 100 + i * 50 + k,
      detailName,
    })),
  );

  // Holds only what both goods and SKU have as fields, which `satisfies` checks. `leaseGoodsType`
  // is 1 for scaffolds, 0 for other leased goods and undefined for the rest.
  const common = {
    goodsId,
    goodsName,
    addedFlag: terms.offShelf ? 0 : ON_SHELF,
    addedTime: dayjs(openedAt).subtract(1 + chance(number, 5) * 400, 'day').format(),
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
    leaseGoodsType: store.line === supplierType.lease ? (shelf.cate === SCAFFOLDS ? 1 : 0) : undefined,
    goodsUnit: terms.unit,
    ...popularity(number, firstPrice),
  } satisfies InBoth;

  const goodsIntervalPrices: GoodsIntervalPrice[] = [];
  // Builds one set of steps, files it in the goods' list and also returns it for the SKU. Callers
  // must have checked that `terms.steps` exists.
  const scale = (of: Partial<GoodsIntervalPrice>, from: number, firstId: number) => {
    const steps = terms.steps!.map(
      ([count, factor], i): GoodsIntervalPrice => ({ ...of, goodsId, intervalPriceId: firstId + i, count, price: priceTag(from * factor) }),
    );
    goodsIntervalPrices.push(...steps);
    return steps;
  };
  // Without own steps, all SKUs share one set based on the first price. It takes the ids from
  // number * 1000; a SKU's own set starts 10 higher for each SKU, so ten steps are the most a set
  // can have without overlap.
  const shared = terms.steps && !terms.ownSteps ? scale({ type: 0 }, firstPrice, number * 1000) : undefined;

  const couponLabels = couponsOn({ storeId: store.id, brandId: store.id, cateId: shelf.cate, name: goodsName }).map(
    ({ couponId, couponDesc }): CouponLabel => ({ couponActivityId: couponId, couponInfoId: couponId, couponDesc }),
  );
  // Three values on one axis and two on another give six SKUs, with the last axis changing
  // fastest. No axes give one empty combination and so a single SKU. `without` drops its
  // combination before the SKUs are numbered, so the numbers have no gap.
  const goodsInfos = combinations(valuesOf)
    .filter((values) => !terms.without || values.map((value) => value.detailName).join(' ') !== terms.without)
    .map((values, i): GoodsInfo => {
      const goodsInfoId = `sku${number}-${i + 1}`;
      // `indexOf` works by identity, because the combinations hold the very objects of `valuesOf`.
      const places = values.map((value, axis) => valuesOf[axis]!.indexOf(value));
      const [first = 0, ...others] = places;
      // Each place on the first axis adds 3%, unless the row lists its prices, and each place on
      // the others adds 4%. For a price of 405 with the second value on both axes, 405 × 1.03 ×
      // 1.04 is 433.84, which `priceTag` makes 434.
      const base = typeof price === 'number' ? price * (1 + first * 0.03) : price[first]!;
      const salePrice = priceTag(base * (1 + others.reduce((sum, place) => sum + place, 0) * 0.04));
      // The steps must run from the highest price to the lowest, since the first becomes
      // `intervalMaxPrice` and the last `intervalMinPrice`.
      const steps = terms.steps && (shared ?? scale({ type: 1, goodsInfoId }, salePrice, number * 1000 + (i + 1) * 10));
      // Without a colour axis the index is -1 and this is undefined, for which `picture` takes the
      // colour of the terms.
      const colour = values[goodsSpecs.findIndex((spec) => spec.specName === '颜色')]?.detailName;
      return {
        goodsInfoId,
        goodsInfoName: goodsName,
        goodsInfoNo: `8${number}${String(i + 1).padStart(2, '0')}`,
        goodsInfoImg: picture(colour),
        goodsStatus: goodsStatus.available,
        specText: values.map((value) => value.detailName).join(' '),
        mockSpecIds: values.map((value) => value.specId),
        mockSpecDetailIds: values.map((value) => value.specDetailId),
        cateName: cateName(shelf.cate),
        storeName: store.name,
        stock: terms.stock,
        count: terms.wholesale && i > 0 ? 0 : terms.min,
        maxCount: terms.max,
        salePrice,
        // Where distributors sell it, lists show this as the price.
        marketPrice: terms.commission ? salePrice : priceTag(salePrice * 1.08),
        intervalPriceIds: steps?.map((step) => step.intervalPriceId),
        intervalMinPrice: steps?.at(-1)!.price,
        intervalMaxPrice: steps?.[0]!.price,
        priceNegotiable: !!terms.negotiable,
        buyPoint: terms.points,
        enterPrisePrice: terms.enterprise && priceTag(salePrice * terms.enterprise),
        distributionGoodsAudit: terms.commission ? APPROVED : 0,
        distributionCommission: terms.commission && money(salePrice * terms.commission),
        grouponPrice: terms.group && priceTag(salePrice * terms.group[1]),
        grouponLabel: terms.group && terms.group[2] !== 'over' ? { grouponActivityId: activityId(goodsId), marketingDesc: `${terms.group[0]}人团` } : undefined,
        marketingLabels: [],
        couponLabels,
        // Last, because adding so many fields to a copy is far slower.
        ...common,
      };
    });

  const goodsPropDetailRels = propsOf(shelf.cate).flatMap(({ propId, goodsPropDetails }) => {
    const named = goodsPropDetails.filter(({ detailName }) => goodsName.includes(detailName));
    // The longest match wins, because `42.5R` also contains `42.5`.
    const longest = named.sort((a, b) => b.detailName.length - a.detailName.length)[0];
    // The empty array vanishes in `flatMap`, so a property not found in the name leaves no entry.
    return longest ? { goodsId, propId, detailId: longest.detailId } : [];
  });
  // Needs at least one SKU, so `without` must not remove the only combination.
  const firstPicture = goodsInfos[0]!.goodsInfoImg!;
  // The three pictures differ in a prefix to the file name: none, `detail-` and `promise-`.
  const images = ['', 'detail-', 'promise-'].map((frame, place): GoodsImage => ({
    imageId: number * 10 + place, goodsId, artworkUrl: firstPicture.replace('/pic/', `/pic/${frame}`),
  }));

  // Areas served are looked up as provinces first and then as cities, as the codes alone do not
  // say which they are.
  return {
    goods: {
      goodsNo: `8${number}`,
      goodsSubtitle: store.promise,
      goodsImg: firstPicture,
      goodsInfoIds: goodsInfos.map((sku) => sku.goodsInfoId),
      marketPrice: goodsInfos[0]!.marketPrice,
      linePrice: terms.line ? priceTag(firstPrice * terms.line) : 0,
      goodsVideo: terms.video && `${baseUrl}/video/${terms.video}.mp4`,
      destinationAreaName: store.serves.map((area) => areaList.province_list[area] ?? areaList.city_list[area]).join('、'),
      moreSpecFlag: goodsInfos.length > 1 ? 1 : 0,
      singleSpecFlag: goodsInfos.length === 1,
      supplierName: store.company,
      goodsDetail: description(goodsName, terms.unit, store, images.map(({ artworkUrl }) => artworkUrl)),
      ...common,
    },
    goodsInfos,
    goodsSpecs,
    goodsSpecDetails: valuesOf.flat(),
    goodsIntervalPrices,
    goodsPropDetailRels,
    images,
    store,
    terms,
  };
}
