/*
 * Serves the stores of the shop: search, details, company papers, categories, levels, coupons and
 * following. Handlers that get a store id resolve it through one lookup, which refuses unknown
 * stores, and then build their answer from the catalogue and from figures computed out of the id.
 * Two things change while the shop runs: the set of stores a customer follows, and whether a store
 * is open, which the desk flips in the catalogue. Levels aren't stored but worked out from
 * purchases on each request.
 */
import { html } from 'hono/html';

import type { GrantedCoupon } from '../../../api/coupons/records';
import type { StoreEvaluateSumVO } from '../../../api/evaluations/records';
import type { Page, PageRequest } from '../../../api/page';
import type { CustomerLevelVO } from '../../../api/points/levels';
import {
  storeState,
  type GetRegisterOrStoreCouponResponse,
  type StoreBaseResponse,
  type StoreCateResponseVO,
  type StoreCustSystemResponse,
  type StoreDocumentResponse,
  type StoreHead,
  type StoreLevelByCustomerIdAndStoreIdResponse,
  type StoreLevelListResponse,
  type StoreLevelVO,
  type StoreListRequest,
  type StoreVO,
} from '../../../api/stores/records';
import { supplierType } from '../../../api/orders/codes';
import { cateName, FASTENERS, parentId } from '../../catalog/categories';
import { storeCoupons } from '../../catalog/coupons';
import { mentions, termsOf } from '../../catalog/search';
import { fasteners } from '../../catalog/services';
import { storeRecord, stores, type Store } from '../../catalog/stores';
import type { Customer } from '../../customers';
import type { Desk } from '../../operator/desk';
import { addressText } from '../../region';
import { anyone, buyer, page, Refusal, type Area, type Paths, type Call } from '../../route';
import { State } from '../../state';
import { bought, levelOf, levels as shopLevels } from '../membership/levels';
import { grant } from '../rewards';

/** One buyer follows nearly all from the start, those that have closed since included. */
const followedStores = new State(
  ({ sample }: Customer) => new Set(sample === 'buyer' ? stores.map(({ id }) => id).filter((id) => id !== 1003 && id !== 1008) : []),
);

const SPECIAL_CONCRETE = 1207;
/** Nobody has bought there yet. */
const NEW = 1016;

/**
 * Ids come as numbers or strings; `storeOf` converts them before comparing.
 */
type OfStore = { storeId: number | string };

/**
 * Closed stores are still found here, since only `missing` in the store's own record is refused.
 * An absent or non-numeric id becomes NaN, which equals no id, and ends in the same refusal.
 */
function storeOf(id: number | string | undefined): Store {
  const store = stores.find((one) => one.id === Number(id));
  if (!store || store.state === storeState.missing) throw new Refusal('K-030101', '店铺不存在');
  return store;
}

/**
 * Works for visitors too: without a customer `isFollowed` is false. The state comes from the
 * catalogue and not from `store.state`, so that a flip on the desk shows here.
 */
function headOf({ shop, customer }: Call<unknown>, store: Store): StoreHead {
  const { storeId, storeName, storeLogo, companyType, supplierName, contactPerson, contactMobile, provinceId, cityId } = storeRecord(store, shop.baseUrl);
  return {
    storeId, storeName, storeLogo, companyType, supplierName, contactPerson, contactMobile, provinceId, cityId,
    companyInfoId: store.id,
    isFollowed: !!customer && followedStores.of(customer).has(store.id),
    storeResponseState: shop.catalog.stateOf(store),
  };
}

const goodsOf = ({ shop }: Call<unknown>, store: Store) => shop.catalog.articles.filter((article) => article.store === store);

/** Stores differ in what buyers think of them, but not from one start to the next. */
const figuresOf = (store: Store): { followers: number; scores?: StoreEvaluateSumVO } => {
  // Without `scores` the answers carry no evaluation at all, which differs from a score of 0.
  if (store.id === NEW) return { followers: 0 };
  // Gives 4.5 to 4.9 in steps of 0.1. For store 1001 and salt 3, 3003 % 5 is 3, so the score is
  // 4.8; with salt 7 it is 4.7. An id divisible by 5 gets 4.5 for each salt. Followers work the
  // same way: 1001 has 300 + 6919 = 7219.
  const score = (salt: number) => 4.5 + ((store.id * salt) % 5) / 10;
  return {
    followers: 300 + ((store.id * 7919) % 18000),
    scores: {
      storeId: store.id,
      storeName: store.name,
      sumCompositeScore: score(3),
      sumGoodsScore: score(7),
      sumServerScore: score(11),
      sumLogisticsScoreScore: score(13),
    },
  };
};

/** What a store shows of its company's papers. The smallest has filed next to none. */
function registration(store: Store, baseUrl: string): Partial<StoreDocumentResponse> {
  const named = { companyName: store.company, socialCreditCode: `91${store.areaId}MA0${store.id}X7` };
  if (store.id === 1005) return named;
  const papers = (...numbers: number[]) => numbers.map((number) => `${baseUrl}/pic/paper-${number}.png`);
  // The capital lies between 1000 and 5800, by the remainder of the id: 1006 % 7 is 5, which makes
  // 5000.
  return {
    ...named,
    address: store.address,
    legalRepresentative: store.contact,
    registeredCapital: 1000 + (store.id % 7) * 800,
    foundDate: '2012-05-18 00:00:00',
    businessTermStart: '2012-05-18 00:00:00',
    businessTermEnd: '2042-05-17 00:00:00',
    businessScope: '建筑材料、机械设备的生产与销售，工程技术服务，道路货物运输。',
    businessLicence: papers(0)[0],
    catePicList: store.id === 1004 ? papers(1, 2, 3, 4, 5) : papers(2, 3),
    brandPicList: papers(6, 7),
  };
}

const storeInfo = anyone<OfStore>((call): StoreBaseResponse => {
  const store = storeOf(call.body.storeId);
  const head = headOf(call, store);
  const { followers, scores } = figuresOf(store);
  // The computed number of followers knows nothing of this customer, so his own follow is added on
  // top and the sum moves when he follows or leaves.
  return { ...head, followSum: followers + (head.isFollowed ? 1 : 0), goodsSum: goodsOf(call, store).length, storeEvaluateSumVO: scores };
});

/** What makes a customer of a merchant's store a member of it, and of which level. */
const levels: readonly StoreLevelVO[] = [
  { storeLevelId: 1, levelName: '铜牌客户', discountRate: 0.99, orderConditions: 3, amountConditions: 50000 },
  { storeLevelId: 2, levelName: '银牌客户', discountRate: 0.98, orderConditions: 10, amountConditions: 300000 },
  { storeLevelId: 3, levelName: '金牌客户', discountRate: 0.96, orderConditions: 30, amountConditions: 1000000 },
  { storeLevelId: 4, levelName: '战略客户', discountRate: 0.95, amountConditions: 5000000 },
];

const nothing = { count: 0, amount: 0 };

function standing({ shop, customer }: Call<unknown>, store: Store) {
  const { count, amount } = customer ? bought(shop, customer, store.id) : nothing;
  // One of the two conditions is enough, and the last match wins, so `levels` must stay sorted
  // from lowest to highest. With 4 orders worth 320000 the orders reach level 1, the amount level
  // 2, and the result is level 2. A missing condition counts as Infinity and can't be met, so
  // level 4 is reached by amount alone. Without purchases `level` is undefined.
  const level = levels.findLast(({ orderConditions = Infinity, amountConditions = Infinity }) => count >= orderConditions || amount >= amountConditions);
  return { level, count, amount };
}

/**
 * Puts a store's level into the shape of a shop level, because `members` answers for both kinds of
 * store in one type.
 */
const asShopLevel = ({ storeLevelId, levelName, discountRate }: StoreLevelVO): CustomerLevelVO => ({
  customerLevelId: storeLevelId,
  customerLevelName: levelName,
  customerLevelDiscount: discountRate,
});

const members = anyone<OfStore>((call): StoreCustSystemResponse => {
  const { shop, customer, body } = call;
  const store = storeOf(body.storeId);
  // Self-run stores use the levels of the shop as a whole, others the purchases made in that very
  // store. A visitor gets the list of levels but none of his own.
  if (store.selfRun) return { level: customer && levelOf(shop, customer), levelList: [...shopLevels.of(shop)], store: headOf(call, store) };
  const { level } = standing(call, store);
  return { level: level && asShopLevel(level), levelList: levels.map(asShopLevel), store: headOf(call, store) };
});

const paths: Paths = {
  'POST /stores': anyone<StoreListRequest>(({ shop, body }): Page<StoreVO> => {
    // A store must contain all the words, but they may be spread over its name, company, brand and
    // the categories it sells in. No words means no restriction.
    const words = termsOf(body.keywords);
    const found = stores.filter((store) => {
      const { provinceId, cityId } = storeRecord(store, shop.baseUrl);
      // The Set names a category once, however many articles the store has in it.
      const sells = [...new Set(shop.catalog.articles.filter((article) => article.store === store).map(({ goods }) => cateName(goods.cateId!)))];
      const text = [store.name, store.company, store.brand, ...sells].join(' ').toLowerCase();
      // Company type 0 asks for self-run stores only; other values, or none, don't narrow the
      // search. An area id may name the province or the city, and one hit is enough.
      return (
        shop.catalog.stateOf(store) === storeState.open &&
        words.every((word) => mentions(text, word)) &&
        (body.companyType !== 0 || !!store.selfRun) &&
        (!body.allAreaIds?.length || body.allAreaIds.some((id) => [provinceId, cityId].includes(Number(id))))
      );
    });
    // Records are built after filtering, and `page` gets the complete list of matches along with
    // the request.
    return page(found.map((store) => storeRecord(store, shop.baseUrl)), body);
  }),

  /** Of a concrete store with its plant. */
  'GET /store/singleStoreInfo/:storeId': anyone(({ shop, params }): StoreVO => {
    const store = storeOf(params.storeId);
    const plant = store.line === supplierType.concrete ? addressText(storeRecord(store, ''), `${store.address}搅拌站`) : undefined;
    return { ...storeRecord(store, shop.baseUrl), cementAddress: plant };
  }),
  'POST /store/storeInfo': storeInfo,
  'POST /store/unLogin/storeInfo': storeInfo,
  'POST /store/storeDocument': anyone<OfStore>((call): StoreDocumentResponse => {
    const store = storeOf(call.body.storeId);
    // Takes the logo out of the record, so the spread below doesn't send it. The parts spread
    // later win where names coincide.
    const { storeLogo: _logo, ...record } = storeRecord(store, call.shop.baseUrl);
    const { followers, scores } = figuresOf(store);
    const own = goodsOf(call, store);
    // `goodsCount` counts articles, `goodsInfoCount` the variants in them: two articles with 3 and
    // 1 variants give 2 and 4.
    return {
      ...record,
      ...registration(store, call.shop.baseUrl),
      companyInfoId: store.id,
      followCount: followers,
      goodsCount: own.length,
      goodsInfoCount: own.reduce((count, { goodsInfos }) => count + goodsInfos.length, 0),
      storeEvaluateSumVO: scores,
    };
  }),
  'POST /storeCate': anyone<OfStore>((call): StoreCateResponseVO[] => {
    const store = storeOf(call.body.storeId);
    // Two levels of the shop's own categories, as far as the store has goods in them.
    const leaves = [...new Set(goodsOf(call, store).map(({ goods }) => goods.cateId!))];
    // A parent of 0 marks the top level. The name is looked up only when none is passed, so the
    // third level brings its own along with its made-up id, 1207 * 100 = 120700.
    const record = (storeCateId: number, cateParentId: number, name = cateName(storeCateId)): StoreCateResponseVO => ({ storeCateId, cateParentId, cateName: name });
    return [
      ...[...new Set(leaves.map(parentId))].map((id) => record(id, 0)),
      // Of its own, with all goods right in it.
      ...(fasteners.store === store.id ? [record(FASTENERS, 0)] : []),
      ...leaves.map((id) => record(id, parentId(id))),
      // A third level, as merchants may have it.
      ...(leaves.includes(SPECIAL_CONCRETE) ? [record(SPECIAL_CONCRETE * 100, SPECIAL_CONCRETE, '自密实混凝土')] : []),
    ];
  }),

  'POST /store/storeVip': members,
  'POST /store/storeVipFront': members,
  'GET /store/level/list/:storeId': anyone((): StoreLevelListResponse => ({ storeLevelVOList: [...levels] })),
  'GET /store/customer/level/:storeId': anyone((call): StoreLevelByCustomerIdAndStoreIdResponse => {
    // A visitor has no purchases, so he gets zeros, no level and no name instead of a refusal.
    const { level, count, amount } = standing(call, storeOf(call.params.storeId));
    return { storeLevelVO: level, totalOrder: count, totalAmount: amount, customerName: call.customer?.name };
  }),
  /** Each store greets a customer with its coupon once. */
  'GET /store/storeCoupons/:storeId/:customerId': buyer(({ customer, params }): GetRegisterOrStoreCouponResponse => {
    const store = storeOf(params.storeId);
    // Coupons already held are left out, matched by the `activityId` of the held one. The list can
    // therefore be empty. The customer id in the path isn't read: the coupons go to the customer
    // of the call.
    const couponList: GrantedCoupon[] = storeCoupons(store.id).filter(({ couponId }) => !customer.coupons.some((held) => held.activityId === couponId));
    grant(customer, couponList);
    return { title: `欢迎光临${store.name}`, desc: '优惠券已放入您的账户', couponList };
  }),

  'POST /store/storeFollow': buyer<OfStore>(({ customer, body }) => {
    // Checks the store first, so unknown ids never enter the set. Following twice changes nothing.
    followedStores.of(customer).add(storeOf(body.storeId).id);
  }),
  'DELETE /store/storeFollow': buyer<{ storeIds: (number | string)[] }>(({ customer, body }) => {
    // Ids must become numbers, as the set holds numbers and would not find '1001'. Ids that aren't
    // followed are passed over.
    for (const id of body.storeIds ?? []) followedStores.of(customer).delete(Number(id));
  }),
  'POST /store/storeFollows': buyer<PageRequest>((call): Page<StoreHead> => {
    const ids = [...followedStores.of(call.customer)];
    // A Set keeps the order of insertion, so reversing puts the latest follow first. It has to
    // happen before paging, or only the stores within a page would be turned round. Closed stores
    // stay in the list, with their state in the head.
    return page(ids.flatMap((id) => stores.filter((store) => store.id === id)).map((store) => headOf(call, store)).reverse(), call.body);
  }),
};

const desk: Desk = {
  title: 'Stores',
  // Offers only stores without a state of their own in the record. The id travels as a string and
  // comes back to `flip`, where `storeOf` converts it.
  show: ({ catalog }, { toggle }) =>
    html`${stores.filter(({ state }) => !state).map((store) => toggle(store.name, catalog.stateOf(store) === storeState.open, 'flip', { id: String(store.id) }))}`,
  actions: {
    flip: ({ catalog }, { id }) => {
      const store = storeOf(id);
      // Decides by the state at the time of the click, so two clicks in a row end where they
      // began.
      if (catalog.stateOf(store) === storeState.open) catalog.closeStore(store);
      else catalog.openStore(store);
    },
  },
};

export default { paths, desk } satisfies Area;
