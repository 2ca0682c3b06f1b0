/*
 * Fills a shop with the customers a distributor has invited and with their order history. The
 * customers come first, since the orders refer to them by their place in the list, and each one
 * gets a default address before any order is written. Ages are in days, so the data keeps its
 * distance to the shop's opening and not to a fixed date. At the end the last store bag is set to
 * a stock of zero, after the orders, two of which contain that article.
 */
import dayjs from 'dayjs';

import { customerNamed } from '../../accounts';
import type { Customer } from '../../customers';
import type { Shop } from '../../shop';
import { addresses } from '../addresses/book';
import { orderLine } from '../checkout/staged';
import { rewrite, type Past } from '../orders/seeds';
import { storeBags } from './programme';

/**
 * Milliseconds in 24 hours. Ages can be fractions: 2.5 days are 216,000,000 ms.
 */
const DAY = 86_400_000;

/** Whom the distributor has brought in, by days ago. One has given no name yet, the last one has not ordered. */
const invited: readonly (readonly [name: string, phone: string, daysAgo: number, areaId: number, street: string])[] = [
  ['孙志远', '13912670101', 215, 320508, '金门路88号鑫源五金'],
  ['苏州城南市政养护队', '13912670102', 205, 320506, '吴中大道1368号养护基地'],
  ['马国强', '13912670103', 168, 320507, '阳澄湖中路22号料场'],
  ['何秀兰', '13912670104', 140, 320508, '人民路1400号水暖店'],
  ['金阊搅拌站 老许', '13912670105', 122, 320508, '浒墅关工业园7号'],
  ['郑海波', '13912670106', 96, 320505, '长江路435号'],
  ['', '13912670107', 71, 320506, '木渎镇金枫南路9号'],
  ['吴江联合建筑劳务', '13912670108', 52, 320509, '松陵镇中山北路118号'],
  ['冯小军', '13912670109', 33, 320507, '相城大道799号'],
  ['蒋师傅', '13912670110', 17, 320508, '西环路600号'],
  ['唐梅', '13912670111', 4.5, 320505, '狮山路28号'],
  ['罗伟', '13912670112', 2.5, 320505, '狮山路30号'],
];

/** What the invited have ordered since, by their places above: in each state that an order can be in. */
const bought = (shop: Shop): readonly (readonly [place: number, past: Past])[] => [
  [0, { age: 208, goods: [['PP-R 冷热给水管', 600]], steps: ['pay', 'ship', 'receive'] }],
  [1, { age: 190, goods: [['125泵车耐磨直管', 6], ['切割环', 2]], steps: ['pay', 'ship', 'receive'] }],
  [0, { age: 171, goods: [['PE100 给水管 1.6MPa', 320]], steps: ['pay', 'ship', 'receive'] }],
  [2, { age: 152, goods: [['搅拌叶片', 24]], steps: ['pay', 'ship', 'receive'] }],
  [3, { age: 133, goods: [['PP-R 冷热给水管', 900], ['PVC-U 排水管', 200]], steps: ['pay', 'ship', 'receive'] }],
  [4, { age: 118, goods: [['搅拌主机耐磨衬板', 60], ['双卧轴搅拌臂', 4], ['粉料仓除尘滤芯', 12]], steps: ['pay', 'ship', 'receive'] }],
  [1, { age: 101, goods: [['泵车末端软管 3米', 3]], steps: ['cancel'] }],
  [5, { age: 88, goods: [['46号抗磨液压油 18L', 8]], steps: ['pay', 'ship', 'receive'] }],
  [6, { age: 66, goods: [['PE100 给水管 1.6MPa', 150]], steps: ['pay', 'ship', 'receive'] }],
  [2, { age: 47, goods: [['履带挖掘机 按台班', 2]], steps: ['pay', 'ship', 'receive'] }],
  [7, { age: 36, goods: [['304不锈钢薄壁给水管', 80]], steps: ['void'] }],
  [4, { age: 27, goods: [['硬质合金眼镜板', 2]], steps: ['pay', 'ship', 'receive'], info: { invoiceType: 0, generalInvoice: { flag: 1, title: '金阊搅拌站', identification: '91320500MA1X8KJC01' } } }],
  [4, { age: 21, goods: [['搅拌车减速机齿轮油 18L', 6]], steps: ['ship', 'receive'], terms: { settlementType: 'SETTLE_NEXT', paymentOrder: 'NO_LIMIT', orderTimeOut: undefined } }],
  [
    3,
    {
      age: 6,
      goods: [['PP-R 冷热给水管', 400], ['PE100 给水管 1.6MPa', 120], ['PVC-U 排水管', 60]],
      steps: ['pay', 'half'],
      terms: {
        buyerRemark: '弯头和三通请一起发，图纸见附件',
        sellerRemark: '已备注仓库，随车发出',
        encloses: ['pipe-1', 'pipe-2', 'pipe-4', 'paper-2'].map((name) => `${shop.baseUrl}/pic/${name}.png`).join(','),
      },
    },
  ],
  [9, { age: 5, goods: [['集中润滑脂 15kg', 4]], steps: ['pay', 'ship'], terms: { platform: 'BOSS' } }],
  [7, { age: 3, goods: [['粉料仓除尘滤芯', 10]], steps: ['pay'] }],
  [10, { age: 2, goods: [['混凝土活塞 Φ230', 2]], steps: ['pay'] }],
  [0, { age: 1, goods: [['搅拌主机耐磨衬板', 20]], steps: ['pay'] }],
  [5, { age: 0.4, goods: [['泵车末端软管 3米', 2]], isGroup: true, steps: ['pay'] }],
  [8, { age: 0.2, goods: [['双卧轴搅拌臂', 1]] }],
  [9, { age: 0.1, goods: [['切割环', 1]], steps: ['review'] }],
];

/**
 * Needs the catalog to hold the goods named above and the distributor's account to exist already.
 */
export function seed(shop: Shop): void {
  // This id goes into `invitedBy` of the new customers and is what ties them to the distributor.
  const { customerId: invitedBy } = customerNamed(shop, 'distributor');
  const customers = invited.map(([name, account, daysAgo, areaId, street]): Customer => {
    // Counted back from the opening of the shop. An order's age in `bought` has to be below its
    // customer's age here, or the order would predate the registration: the first customer came
    // 215 days ago and first ordered 208 days ago.
    const createdAt = shop.openedAt - daysAgo * DAY;
    // The phone number serves as the account, so it must differ between entries. The name may be
    // empty.
    const customer = shop.customers.add({ account, name, invitedBy, createdAt, welcomed: true });
    // The address id is derived from the customer's id, which suffices for a single address. A
    // customer without a name gets a general word as consignee, so the field isn't blank.
    addresses.add(customer, {
      deliveryAddressId: `${customer.customerId}-1`,
      customerId: customer.customerId,
      consigneeName: name || '收货人',
      consigneeNumber: account,
      provinceId: 320000,
      cityId: 320500,
      areaId,
      deliveryAddress: street,
      isDefaltAddress: 1,
      updateTime: dayjs(createdAt).format('YYYY-MM-DD HH:mm:ss'),
    });
    // The result keeps the order of `invited`; inserting an entry in the middle there would shift
    // the places that `bought` uses.
    return customer;
  });
  // Runs from the oldest order to the newest. Place 4, for example, is the fifth customer and has
  // three orders. Place 11 doesn't occur, which leaves the last customer without any.
  for (const [place, past] of bought(shop)) {
    const order = rewrite(shop, customers[place]!, past);
    // Steps are optional, as an order that has just been placed has none, hence the `?.`. A
    // cancelled order is left without a reason.
    if (past.steps?.[0] === 'cancel') order.tradeState.obsoleteReason = undefined;
    // The largest order came with gifts.
    if (order.tradeItems.length > 2 && order.tradeState.flowState === 'COMPLETED') {
      // Both conditions above matter: two entries list three goods, but just one of them has gone
      // through `receive`.
      order.gifts = ['集中润滑脂 15kg', '125泵管卡箍'].map((name) => {
        // The name must match the catalog exactly. Otherwise `find` gives undefined and seeding
        // stops with an error.
        const sku = shop.catalog.articles.find(({ goods }) => goods.goodsName === name)!.goodsInfos[0]!;
        // One piece at a price of zero in all three price fields. `deliveredNum` comes after the
        // spread so that it replaces whatever the line holds, and equals the quantity because the
        // order is completed.
        return { ...orderLine(shop, customers[place]!, sku, 1, { price: 0, levelPrice: 0, splitPrice: 0 }), deliveredNum: 1 };
      });
    }
  }
  // Somebody else was faster.
  storeBags(shop).at(-1)!.stock = 0;
}
