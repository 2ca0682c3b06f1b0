/*
 * Fills a shop with orders and returns that look as if they had grown over the past weeks. Tables
 * of `Past` say what was bought, how long ago and what happened next. `rewrite` stages and commits
 * such an order and lets `follow` take its steps; `giveBack` does the same for a return. These go
 * through the order and return books under past times, so the entries obey their rules. `seed` has
 * to place all orders first, because it then finds them by the name of their first line.
 */
import dayjs from 'dayjs';

import type { TradeItem, TradeVO } from '../../../api/orders/records';
import type { StoreCommitInfo } from '../../../api/orders/requests';
import { accounts, customerNamed } from '../../accounts';
import type { Customer } from '../../customers';
import type { Shop } from '../../shop';
import { defaultAddress } from '../addresses/book';
import { commit } from '../checkout/commit';
import { orderLine, stage } from '../checkout/staged';
import { grant } from '../rewards';
import { orders, type Order } from './book';
import { waybill } from './carriers';
import { returns, shippedNow, type Return } from './returns';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;

/**
 * The name must equal a `goodsName` of the catalog to the letter, or `rewrite` throws.
 */
type Goods = readonly [name: string, num: number];

/** What happened to an order after it was placed, a few hours between each. "review" comes first: the seller has to approve it. */
type Step = 'review' | 'approve' | 'pay' | 'slip' | 'balance' | 'half' | 'ship' | 'receive' | 'cancel' | 'void' | 'tailSoon' | 'tailNow' | 'tailOver';

/**
 * Describes one order in relation to the shop's opening, so the data keeps its age whenever the
 * shop is opened.
 */
export interface Past {
  /** Age in days. */
  age: number;
  /**
   * `seed` finds an order by the first of these, so reordering them can break its returns.
   */
  goods: readonly Goods[];
  /**
   * Run in the order given. Without any, the order stays as it was placed.
   */
  steps?: readonly Step[];
  /**
   * Written over the order once it is placed, so these win over what `commit` set; an explicit
   * `undefined` clears a field.
   */
  terms?: Partial<TradeVO>;
  /**
   * Goes into every line alike: with two kinds of goods, a `transportNum` of 1800 lands on both.
   */
  line?: Partial<TradeItem>;
  /**
   * Given to each store of the order. What is left out here gets its default in `rewrite`.
   */
  info?: Partial<StoreCommitInfo>;
  points?: number;
  /** Bought to open a group. */
  isGroup?: true;
  /** Yuan off by a coupon. */
  coupon?: number;
}

/**
 * Spread into `terms`. The explicit `undefined` takes away any `orderTimeOut` that the placed
 * order has.
 */
const settled = { settlementType: 'SETTLE_NEXT', paymentOrder: 'NO_LIMIT', classify: 2, orderTimeOut: undefined } as const;

const sites = [
  ['中基建设集团', '滨河新区一期主体结构'],
  ['恒远路桥工程有限公司', '京雄高速辅路改造'],
  ['北辰建工集团', '沙河地铁上盖B地块'],
] as const;

/** Sold ahead of delivery, in two payments. */
const booked = { tailNoticeMobile: accounts.buyer.phone } as const;

const invoiced = { invoiceType: 0, generalInvoice: { flag: 1, title: '中基建设集团', identification: '91110000MA01KX2P3A' } } as const;

/**
 * `more` is spread last, so an order can replace single fields, as a testing order does with its
 * `remarks`.
 */
const project = (site: 0 | 1 | 2, more: TradeVO['projectInfo'] = {}): Pick<TradeVO, 'projectInfo'> => ({
  projectInfo: { orderBuyer: sites[site][0], projectName: sites[site][1], contactName: '刘工', contactPhone: '13800001034', remarks: '到场前一小时电话联系', ...more },
});

/**
 * `openedAt` gives the contract its year and sets the planned time two days after opening. Site 1
 * gets a number ending in "-032". Site 0 counts as false in the conditions, so its `slump` and
 * `impermeabilityGrade` are "-1".
 */
const concrete = (openedAt: number, site: 0 | 1 | 2, strengthGrade = 'C30'): Partial<TradeVO> => ({
  ...project(site),
  contractInfo: {
    contractNo: `HT${dayjs(openedAt).format('YYYY')}-0${31 + site}`, quality: '普通', slump: site ? '160±30mm' : '-1', strengthGrade, pumpingMode: '泵送',
    impermeabilityGrade: site ? 'P6' : '-1', specialNeeds: '', planningTime: dayjs(openedAt).add(2, 'day').format('YYYY-MM-DD'),
  },
  planningInfo: { supplierName: '昌平搅拌站', planContactPhone: '4008001001', declarationForemanList: [{ account: '13800001034' }, { account: '13800000765' }] },
});

/**
 * One text with the addresses joined by commas: two names give two addresses.
 */
const attached = ({ baseUrl }: Shop, ...names: readonly string[]): string => names.map((name) => `${baseUrl}/pic/${name}.png`).join(',');

/** The buyer's orders: each business line, and each state that an order can be in. */
const ofBuyer = (shop: Shop, now = shop.openedAt): readonly Past[] => [
  // Concrete
  { age: 62, goods: [['C30 商品混凝土', 320]], terms: { ...settled, ...concrete(now, 0) }, steps: ['half', 'ship', 'receive', 'pay'] },
  { age: 24, goods: [['C35 商品混凝土', 180], ['C30 商品混凝土', 90], ['C20 商品混凝土', 40]], terms: { ...settled, ...concrete(now, 1, 'C35'), encloses: attached(shop, 'mixer-0', 'pump-1') }, steps: ['half'] },
  { age: 33, goods: [['C40 泵送混凝土', 140]], terms: { ...settled, ...concrete(now, 2, 'C40'), contractSuspend: true }, steps: ['half'] },
  { age: 9, goods: [['C30 低碳混凝土', 60]], terms: concrete(now, 0), steps: ['pay'] },
  { age: 7, goods: [['C30 商品混凝土', 45], ['C35 商品混凝土', 30]], terms: concrete(now, 0), steps: ['pay'] },
  { age: 0.3, goods: [['C30 P6抗渗混凝土', 24]], terms: project(1) },
  { age: 0.2, goods: [['C80 超高性能混凝土', 12]], terms: project(2) },
  // Building materials, bought outright
  { age: 48, goods: [['HRB400E 抗震螺纹钢', 12], ['HRB400E 盘螺', 6]], steps: ['pay', 'ship', 'receive'], info: { payType: 1, ...invoiced } },
  { age: 41, goods: [['聚羧酸高性能减水剂 液体', 9], ['HEA 混凝土膨胀剂', 4]], steps: ['pay', 'ship', 'receive'], terms: { buyerRemark: '请随车附检验报告' } },
  { age: 37, goods: [['SBS 改性沥青防水卷材', 60], ['JS 聚合物防水涂料 20kg', 20]], steps: ['pay', 'half', 'ship', 'receive'], points: 300 },
  {
    age: 17,
    goods: [['PP-R 冷热给水管', 300], ['PE100 给水管 1.6MPa', 120], ['铝塑复合管', 200], ['PVC-U 排水管', 160], ['HDPE 双壁波纹管 SN8', 24], ['HDPE 同层排水管', 60]],
    terms: { buyerRemark: '管材按楼层分捆', sellerRemark: '弯头和三通已随车，请当面清点' },
    steps: ['pay', 'ship', 'receive'],
  },
  { age: 0.25, goods: [['球墨铸铁给水管 K9', 60]] },
  { age: 15, goods: [['外墙弹性乳胶漆 20kg', 16]], steps: ['balance', 'ship', 'receive'] },
  { age: 5, goods: [['PP-R 冷热给水管', 400], ['304不锈钢薄壁给水管', 60]], steps: ['pay', 'ship'] },
  { age: 3, goods: [['PVC-U 排水管', 300], ['HDPE 双壁波纹管 SN8', 40]], steps: ['pay', 'half'] },
  { age: 2, goods: [['P·C 42.5 复合硅酸盐水泥 袋装', 30]], steps: ['pay'] },
  { age: 0.9, goods: [['HPB300 高线盘圆', 8]], steps: ['slip'], info: { payType: 1 } },
  { age: 0.4, goods: [['S95 矿渣微粉 散装', 60]] },
  { age: 0.1, goods: [['蒸压加气混凝土砌块 B06', 45]], steps: ['review'] },
  { age: 19, goods: [['再生骨料', 120]], steps: ['cancel'] },
  { age: 29, goods: [['页岩烧结多孔砖 240×115×90', 4000]], steps: ['review', 'void'] },
  // Called off bit by bit, settled later
  { age: 52, goods: [['P·O 42.5 普通硅酸盐水泥 散装', 600]], terms: { ...settled, ...project(0), isShowRequire: true }, line: { transportNum: 345 }, steps: ['half'] },
  { age: 58, goods: [['机制碎石', 2400], ['机制砂 中砂', 1800]], terms: { ...settled, ...project(1) }, line: { transportNum: 1800 }, steps: ['ship', 'receive', 'pay'] },
  { age: 13, goods: [['水洗玄武岩碎石', 800], ['水洗机制砂 细度2.6', 500]], terms: { ...settled, ...project(2), isShowRequire: true } },
  // Testing
  { age: 35, goods: [['混凝土试块抗压强度检测', 12]], terms: project(0, { remarks: '28天标养试块，共四组' }), steps: ['pay', 'ship', 'receive'], info: { deliveryType: { testDeliveryType: 2, orderTime: '', testAddressId: 1 } } },
  { age: 8, goods: [['混凝土回弹法强度检测', 30]], terms: project(2), steps: ['pay', 'ship'], info: { deliveryType: { testDeliveryType: 1, orderTime: dayjs(now).subtract(7, 'day').format('YYYY-MM-DD 00:00:00'), testAddressId: '' } } },
  { age: 2.5, goods: [['水泥物理性能检测', 3]], steps: ['pay'], info: { deliveryType: { testDeliveryType: 2, orderTime: '', testAddressId: 2 } } },
  { age: 0.6, goods: [['钢筋力学性能检测', 6]], steps: ['review'], info: { deliveryType: { testDeliveryType: 2, orderTime: '', testAddressId: 1 } } },
  // Machines
  { age: 44, goods: [['混凝土臂架泵车 按台班', 6]], terms: { ...settled, ...project(0) }, steps: ['ship', 'receive', 'pay'] },
  { age: 6, goods: [['履带挖掘机 按台班', 4], ['轮式装载机 按台班', 2]], terms: { ...project(1), isShowRequire: true }, steps: ['pay'] },
  { age: 10, goods: [['混凝土搅拌运输车 日租', 30]], terms: { ...settled, ...project(0), isShowRequire: true }, steps: ['half'] },
  { age: 14, goods: [['小型挖掘机 日租', 10], ['轮式装载机 按台班', 6]], terms: { ...settled, ...project(1), isShowRequire: true }, steps: ['half'] },
  { age: 12, goods: [['盘扣式脚手架 月租', 20]], terms: { ...settled, ...project(2), isShowRequire: true }, steps: ['half'] },
  { age: 23, goods: [['铝合金模板 月租', 3]], terms: project(1), coupon: 14, steps: ['pay', 'ship', 'receive'] },
  // Spare parts
  { age: 27, goods: [['搅拌主机耐磨衬板', 40], ['搅拌叶片', 12]], terms: { ...settled, ...project(0), isShowRequire: true }, line: { writeNum: 4, lessNum: 8 }, steps: ['half'] },
  { age: 21, goods: [['125泵车耐磨直管', 20]], steps: ['pay', 'ship', 'receive'], info: invoiced, terms: { orderTypeFlag: 'REQUISITION_PURCHASING' } },
  { age: 11, goods: [['硬质合金眼镜板', 2], ['切割环', 4]], terms: { ...settled, classify: undefined }, steps: ['ship', 'receive'] },
  { age: 1.2, goods: [['46号抗磨液压油 18L', 6]], steps: ['pay'] },
  // Clean energy
  { age: 31, goods: [['单晶双面光伏组件', 72], ['组串式光伏逆变器', 1]], steps: ['pay', 'ship', 'receive'], info: invoiced },
  { age: 4, goods: [['60kW 直流快充桩', 2]], steps: ['pay', 'ship'], terms: { platform: 'BOSS' } },
  { age: 0.7, goods: [['户用并网逆变器 10kW', 1]] },
  { age: 0.5, goods: [['光伏彩钢瓦夹具', 2]], info: { deliverWay: 0 }, coupon: 20 },
  // By groups that still look for members
  { age: 0.45, goods: [['外墙弹性乳胶漆 20kg', 8]], isGroup: true, steps: ['pay'] },
  { age: 0.05, goods: [['外墙弹性乳胶漆 20kg', 2]], isGroup: true },
  // Sold ahead of delivery, in two payments
  { age: 1.8, goods: [['混凝土防冻剂 -15℃', 4]], terms: booked, steps: ['pay', 'tailNow'] },
  { age: 1.5, goods: [['混凝土防冻剂 -15℃', 2]], terms: booked, steps: ['pay', 'tailSoon'] },
  { age: 1.9, goods: [['混凝土防冻剂 -15℃', 6]], terms: booked, steps: ['pay', 'tailOver'] },
  { age: 0.15, goods: [['混凝土防冻剂 -15℃', 3]], terms: booked },
];

/**
 * `seed` looks up the second and third of these for returns; a changed name has to be changed
 * there too.
 */
const ofCompany: readonly Past[] = [
  { age: 55, goods: [['HRB400E 抗震螺纹钢', 60]], steps: ['pay', 'ship', 'receive'], info: { invoiceType: 1 } },
  { age: 34, goods: [['SBS 耐根穿刺防水卷材', 200]], steps: ['balance', 'ship', 'receive'] },
  { age: 7, goods: [['Q355B H型钢', 18]], steps: ['pay', 'ship'], info: { invoiceType: 1 } },
  { age: 0.8, goods: [['Q235B 工字钢', 10]], steps: ['slip'], info: { payType: 1 } },
];

/**
 * The second one is returned later, which takes its "receive" step: goods can go back only once
 * the order is completed.
 */
const ofDistributor: readonly Past[] = [
  { age: 40, goods: [['PP-R 冷热给水管', 120]], steps: ['pay', 'ship', 'receive'] },
  { age: 18, goods: [['搅拌车减速机齿轮油 18L', 4]], steps: ['pay', 'ship', 'receive'] },
  { age: 1, goods: [['集中润滑脂 15kg', 5]], steps: ['pay'] },
];

/** Places an order of the past with everything that it took, and lets happen what followed. */
export function rewrite(shop: Shop, who: keyof typeof accounts | Customer, past: Past): Order {
  const book = orders.of(shop);
  // Takes a customer as well as the name of a demo account.
  const customer = typeof who === 'string' ? customerNamed(shop, who) : who;
  const lines = past.goods.map(([goodsName, num]) => {
    const article = shop.catalog.articles.find(({ goods }) => goods.goodsName === goodsName);
    if (!article) throw new Error(`No goods are called "${goodsName}"`);
    // The article's first variant stands for it; a `Past` can't name another.
    const sku = article.goodsInfos[0]!;
    // The group price is handed over for a group's order only. `past.line` comes last and wins
    // over the worked-out line.
    return { ...orderLine(shop, customer, sku, num, past.isGroup && { price: sku.grouponPrice }), ...past.line };
  });
  // The three defaults are taken out here and put back for each store below; everything else in
  // `info` passes through unchanged.
  const { payType = 0, invoiceType = -1, deliverWay = 1, ...info } = past.info ?? {};
  // The set drops repeats, so three lines from one store lead to a single entry.
  const stores = [...new Set(lines.map((line) => line.storeId!))];
  const storeCommitInfoList = stores.map((storeId) => ({ ...info, storeId, payType, invoiceType, deliverWay }) as StoreCommitInfo);

  let at = shop.openedAt - past.age * DAY;
  const steps = past.steps ?? [];
  // Staging, coupon and commit share the order's past time.
  const order = book.at(at, () => {
    // Review is switched for this one commit and then put back, so that the setting doesn't carry
    // over to later orders.
    const { reviewsAll } = book;
    book.reviewsAll = steps.includes('review');
    // Has to come before `commit`, which isn't handed the lines itself.
    stage(customer, past.isGroup ? { lines, chosen: [], openGroupon: true } : { lines });
    const gift = { couponId: 'past-gift', denomination: past.coupon ?? 0, fullBuyType: 0, platformFlag: 1, scopeType: 0, couponType: 0, rangeDayType: 1, effectiveDays: 9, totalCount: 1 } as const;
    if (past.coupon) grant(customer, [gift]);
    // Relies on the coupon just granted being the first in the customer's list, so nothing else
    // may be granted in between.
    const commonCodeId = past.coupon ? customer.coupons[0]!.couponCodeId : undefined;
    const request = { consigneeId: defaultAddress(customer)!.deliveryAddressId, consigneeAddress: '', consigneeUpdateTime: null, forceCommit: true, orderSource: 'APP' } as const;
    const [placed] = commit(shop, customer, { ...request, storeCommitInfoList, points: past.points, commonCodeId });
    book.reviewsAll = reviewsAll;
    // Only the first placed order is picked up here, so the goods of a `Past` have to fit into one
    // order.
    return Object.assign(book.find(customer, placed!.tid), past.terms);
  });

  // The later steps of a young order are minutes apart.
  const pause = Math.min(5 * HOUR, (past.age * DAY) / (steps.length + 1));
  // An order 0.1 days old with one step has 2.4 hours, so the step comes after 1.2; one of 62 days
  // with four steps keeps the full 5 hours between them. Dividing by one more than the steps keeps
  // the last one before the opening.
  for (const step of steps) {
    at += pause;
    book.at(at, () => follow(shop, order, step));
  }
  return order;
}

/**
 * Builds the table of all steps anew for each call and runs one entry, so numbers and carrier
 * reflect the order as it is by then.
 */
function follow(shop: Shop, order: Order, step: Step): void {
  const book = orders.of(shop);
  // Rounded up, so that an odd number still splits: 45 pieces give 23, and a single piece gives 1.
  const half = () => new Map(order.tradeItems.map(({ skuId, num }) => [skuId, Math.ceil(num / 2)]));
  // An order with a `deliveryType` is for testing: it is answered with one report per line instead
  // of a parcel.
  const isTest = !!order.deliveryType;
  const carrier = isTest
    ? { reports: order.tradeItems.map(({ skuName }) => ({ fileName: `${skuName}报告.png`, fileUrl: `${shop.baseUrl}/upload/licence.png` })) }
    : { logistics: waybill(Number(order.id.slice(-4)) + order.tradeDelivers.length) };
  const steps: Record<Step, () => void> = {
    // Nothing to do any more: `rewrite` already reads this step when it commits the order.
    review: () => undefined,
    approve: () => book.approve(order),
    pay: () => book.pay(order),
    slip: () => book.fileSlip(order, '建行转账，尾号0417'),
    balance: () => book.payFromBalance(book.ownerOf(order)!, [order]),
    half: () => book.ship(order, { ...carrier, numbers: half() }),
    ship: () => book.ship(order, carrier),
    receive: () => book.receive(order),
    cancel: () => book.cancel(order),
    void: () => book.end(order, '收货地址超出配送范围'),
    // The three tail times are measured from the opening, not from the step. This one opens in two
    // days, the next opened an hour ago, and the last closed an hour ago.
    tailSoon: () => book.setTailTime(order, shop.openedAt + 2 * DAY, shop.openedAt + 5 * DAY),
    tailNow: () => book.setTailTime(order, shop.openedAt - HOUR, shop.openedAt + 2 * DAY),
    tailOver: () => book.setTailTime(order, shop.openedAt - DAY, shop.openedAt - HOUR),
  };
  steps[step]();
}

/** How far a return of the past got. */
type ReturnStep = 'approve' | 'deliver' | 'receive' | 'refund' | 'refundPart' | 'failRefund' | 'refuseRefund' | 'refuseGoods' | 'cancel' | 'refuse' | 'refunding';

/**
 * Applies for a return `age` days before the opening and takes it through `steps`. The order must
 * be paid by then and have no other open return, or `apply` refuses and seeding stops.
 */
function giveBack(shop: Shop, order: Order, age: number, num: number, steps: readonly ReturnStep[]): void {
  const book = returns.of(shop);
  // The order's state decides, so callers don't say which kind of return they want.
  const withGoods = order.tradeState.flowState === 'COMPLETED';
  let at = shop.openedAt - age * DAY;
  const one = orders.of(shop).at(at, () => {
    // Goods go back from the first line alone.
    const [line] = book.returnable(order).tradeItems;
    const returnItems = [{ ...line!, num }];
    // Has to agree with what `apply` works out, to within 0.02. For money alone that is the whole
    // order, whatever `num` says, which fits as long as no order here is partly shipped.
    const totalPrice = withGoods ? book.worth(order, returnItems).price : order.tradePrice.totalPrice!;
    const description = withGoods ? '到场后发现外包装破损，部分无法使用' : '工期调整，暂时不需要了';
    // Only the keys of reason and way matter: 1 for goods, 3 for money alone, and way 0. The zeros
    // beside them are ignored.
    return book.apply(order, { tid: order.id, returnReason: { [withGoods ? 1 : 3]: 0 }, returnWay: { 0: 0 }, description, images: withGoods ? [JSON.stringify({ uid: 1, status: 'done', url: line!.pic })] : [], returnItems, returnPrice: { applyStatus: false, applyPrice: 0, totalPrice } }, withGoods);
  });
  // Approving, receiving and failing are methods that use `this`, so they are bound before they go
  // into the table.
  const follows: Record<ReturnStep, (one: Return) => void> = {
    approve: book.approve.bind(book),
    // `at` is read when the step runs, after the loop has moved it on, so the note bears the time
    // of sending and not of the application.
    deliver: () => book.deliver(one, shippedNow('debangwuliu', '德邦物流', `DB${one.id.slice(-10)}`, at)),
    receive: book.receive.bind(book),
    refund: () => book.refund(one),
    // Four fifths, cut to whole yuan: 100.50 × 0.8 = 80.4 gives 80. Rounding down keeps it within
    // what is due.
    refundPart: () => book.refund(one, Math.floor(one.returnPrice.totalPrice! * 0.8)),
    failRefund: book.failRefund.bind(book),
    refuseRefund: () => book.refuseRefund(one, '商品已拆封使用，不符合退款条件'),
    refuseGoods: () => book.refuseGoods(one, '退回数量与申请不符'),
    cancel: () => book.cancel(one, '用户取消'),
    // The seller's refusal takes the same way as a withdrawal, with another reason, and ends in
    // `VOID` too.
    refuse: () => book.cancel(one, '超过七天退货期限'),
    // Paid out, and not with the customer yet.
    refunding: () => {
      book.refund(one);
      // Set directly, because no method of the book leads to this state. Followers have heard of
      // `COMPLETED` and aren't told of this change.
      one.returnFlowState = 'REFUNDED';
    },
  };
  for (const step of steps) {
    // As in `rewrite`, with up to 6 hours: a return of 0.9 days with two steps could have 7.2
    // hours for each, so 6 is taken.
    at += Math.min(6 * HOUR, (age * DAY) / (steps.length + 1));
    orders.of(shop).at(at, () => follows[step](one));
  }
}

export function seed(shop: Shop): void {
  // Sorts a copy, since the tables are readonly, and puts the greatest age first, so that orders
  // are placed in the order of their times.
  const oldestFirst = (list: readonly Past[]) => [...list].sort((a, b) => b.age - a.age);
  const own = oldestFirst(ofBuyer(shop)).map((past) => rewrite(shop, 'buyer', past));
  const others = [
    ...oldestFirst(ofCompany).map((past) => rewrite(shop, 'company', past)),
    ...oldestFirst(ofDistributor).map((past) => rewrite(shop, 'distributor', past)),
  ];

  // Takes the first match, the buyer's orders before the others and older before younger. "HRB400E
  // 抗震螺纹钢" is thus the buyer's order of 48 days ago, not the company's of 55. The `!` hides a name
  // that no order starts with.
  const ofGoods = (name: string): Order => [...own, ...others].find(({ tradeItems }) => tradeItems[0]!.skuName === name)!;
  const back = (name: string, age: number, num: number, ...steps: readonly ReturnStep[]) => giveBack(shop, ofGoods(name), age, num, steps);
  back('HRB400E 抗震螺纹钢', 44, 2, 'approve', 'deliver', 'receive', 'refund');
  // The same order again: possible because the return above has ended. Returns of one order must
  // stand here from old to young.
  back('HRB400E 抗震螺纹钢', 30, 1, 'refuse');
  back('聚羧酸高性能减水剂 液体', 36, 1, 'approve', 'deliver', 'refuseGoods');
  // The refused goods above don't count as returned, so all 9 pieces are still open to this
  // return.
  back('聚羧酸高性能减水剂 液体', 20, 2, 'approve', 'deliver', 'receive', 'refuseRefund');
  // 10 of the 60 rolls are paid back, at four fifths of their amount. The next return starts from
  // the 50 that are left and stays on its way to the seller.
  back('SBS 改性沥青防水卷材', 25, 10, 'approve', 'deliver', 'receive', 'refundPart');
  back('SBS 改性沥青防水卷材', 3, 5, 'approve', 'deliver');
  // Stops with the goods received, so a refund record is open and waits for the seller. The order
  // was paid from the balance, where the money would go.
  back('外墙弹性乳胶漆 20kg', 4, 3, 'approve', 'deliver', 'receive');
  back('125泵车耐磨直管', 2, 2, 'approve');
  // No steps: it stays in `INIT` and waits for the seller's approval.
  back('单晶双面光伏组件', 1, 4);
  // Money alone, as the order isn't completed. The order is 28.8 hours old and was paid 5 hours
  // in; this return comes at 21.6 hours before the opening. An age above about 0.99 would fall
  // before the payment, and `apply` would refuse.
  back('46号抗磨液压油 18L', 0.9, 1, 'approve', 'failRefund');
  // Approved money alone: the whole order of 30 is due, and the 1 given here changes nothing.
  back('P·C 42.5 复合硅酸盐水泥 袋装', 1.4, 1, 'approve');
  back('60kW 直流快充桩', 3.5, 1, 'cancel');
  // Ends in `REFUNDED`, which the book counts as paid back just like `COMPLETED`.
  back('铝合金模板 月租', 2.2, 1, 'approve', 'deliver', 'receive', 'refunding');
  // Of the company, and of the distributor
  back('SBS 耐根穿刺防水卷材', 21, 12, 'approve', 'deliver', 'receive', 'refund');
  // Shipped but not received yet, so this asks for the money of the whole order and waits in
  // `INIT`.
  back('Q355B H型钢', 2, 1);
  back('搅拌车减速机齿轮油 18L', 5, 1, 'approve');
}
