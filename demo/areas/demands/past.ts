/*
 * Makes up the sheets that a customer has from before the shop opened, from two sources. Each
 * order that is settled later gets an approved sheet that it could have come from, and sample
 * accounts also get the waiting and refused ones listed in `open`. `past` joins both and sorts
 * them by id. It derives sheets from orders, so it reads the order book first and writes the links
 * between sheet and order back to it.
 */
import dayjs from 'dayjs';

import type { ProjectInfo } from '../../../api/orders/projects';
import { accounts, sampleOf, type AccountName } from '../../accounts';
import { stores } from '../../catalog/stores';
import type { Customer } from '../../customers';
import type { Shop } from '../../shop';
import { addresses } from '../addresses/book';
import { consigneeOf } from '../checkout/commit';
import { supplierOf } from '../checkout/sums';
import { orders, type Order } from '../orders/book';
import { itemOf, priceOf, type Sheet } from './sheet';

/**
 * A sheet to be made up for a sample account. With a reason it counts as refused, without one it
 * still waits for the seller.
 */
interface Past {
  /** Age in days. */
  age: number;
  /**
   * The name has to equal a goodsName of the catalogue, and the number has to reach the minimum
   * purchase; otherwise `itemOf` throws while the sheets are being made.
   */
  goods: readonly (readonly [name: string, num: number])[];
  project: ProjectInfo;
  /** Why the seller has refused it. */
  reason?: string;
  /** Pictures that came with it. */
  pictures?: readonly string[];
}

const phases = {
  river: { orderBuyer: '中基建设集团', projectName: '滨河新区一期主体结构', contactName: '刘工', contactPhone: '13800001034' },
  road: { orderBuyer: '恒远路桥工程有限公司', projectName: '京雄高速辅路改造', contactName: '周建国', contactPhone: accounts.buyer.phone },
  metro: { orderBuyer: '北辰建工集团', projectName: '沙河地铁上盖B地块', contactName: '魏师傅', contactPhone: '13800000765' },
} as const satisfies Record<string, ProjectInfo>;

/** What no order was made of, or none yet. */
const open: Partial<Record<AccountName, readonly Past[]>> = {
  buyer: [
    { age: 0.2, goods: [['水洗玄武岩碎石', 300], ['水洗机制砂 细度2.6', 180]], project: { ...phases.river, remarks: '每天早上六点前到第一车，过磅单随车' }, pictures: ['gravel-2', 'sand-1', 'mixer-0'] },
    { age: 0.8, goods: [['C35 P8抗渗混凝土', 260]], project: { ...phases.metro, remarks: '地下室外墙，分三次浇筑' } },
    { age: 1.6, goods: [['混凝土抗渗性能检测', 4]], project: { ...phases.metro, remarks: 'P8抗渗试块四组，需加盖CMA章的纸质报告' } },
    { age: 3, goods: [['双卧轴搅拌臂', 12], ['粉料仓除尘滤芯', 30]], project: phases.river, reason: '滤芯型号已停产，请改选新款后重新提交' },
    { age: 17, goods: [['履带挖掘机 按台班', 6]], project: { ...phases.road, projectName: '' }, reason: '该时段设备已排满，最早下月5日可进场' },
    { age: 40, goods: [['I级粉煤灰 散装', 500]], project: phases.road, reason: '超出配送范围' },
  ],
  company: [{ age: 0.5, goods: [['P·O 52.5 高强水泥 散装', 120]], project: { orderBuyer: '苏州恒信建设工程有限公司', projectName: '恒信3标段', contactName: '王海', contactPhone: accounts.company.phone } }],
};

const DAY = 86_400_000;
/**
 * Draws a sheet number as of the given moment. `past` sorts by these numbers as text, so it relies
 * on later moments giving greater ones. An age of 0.2 days, for instance, is 17,280,000 ms, or 4.8
 * hours before the opening.
 */
const numberAt = (shop: Shop, moment: number): string => orders.of(shop).at(moment, () => orders.of(shop).number('X'));

const common = { orderSource: 'APP', reportNum: 4 } as const;

function refusedOrWaiting(shop: Shop, customer: Customer, { age, goods, project, reason, pictures = [] }: Past): Sheet {
  const demandItems = goods.map(([name, num]) => {
    const article = shop.catalog.articles.find((one) => one.goods.goodsName === name);
    return itemOf(shop, article?.goodsInfos[0]!.goodsInfoId, num);
  });
  // The store follows from the first item, as in `DemandBook.add`, so the goods of one entry
  // should all belong to one store.
  const store = stores.find(({ id }) => id === demandItems[0]!.storeId)!;
  return {
    ...common,
    id: numberAt(shop, shop.openedAt - age * DAY),
    auditState: reason ? 'REJECTED' : 'NON_CHECKED',
    reason,
    supplier: supplierOf(store),
    storeId: store.id,
    demandItems,
    demandPrice: priceOf(demandItems),
    consignee: consigneeOf(addresses.of(customer)[0]!),
    projectInfo: { ...project, enclose: pictures.map((name) => `${shop.baseUrl}/pic/${name}.png`).join(',') },
  };
}

/** Orders that are settled later have all begun as a sheet. */
function approved(shop: Shop, order: Order): Sheet {
  // The items are copied from the order, with its level price as the original one, so the sheet
  // agrees with the order and not with the catalogue's present prices.
  const demandItems = order.tradeItems.map(({ skuId, skuNo, skuName, specDetails, pic, unit, num, storeId, levelPrice }) => ({
    skuId, skuNo, skuName, specDetails, pic, unit, num, storeId, originalPrice: levelPrice,
  }));
  // The sheet is dated a day before its order: one placed on the 10th at 9:00 gets a number of the
  // 9th at 9:00.
  const id = numberAt(shop, dayjs(order.tradeState.createTime).valueOf() - DAY);
  // The same link that `approve` makes, so that old orders can be traced to a sheet like new ones.
  orders.of(shop).ofSheets.set(id, order.id);
  const { supplier, consignee, projectInfo = phases.river } = order;
  return { ...common, id, auditState: 'CHECKED', supplier, storeId: supplier.storeId, demandItems, demandPrice: priceOf(demandItems), consignee, projectInfo };
}

/** A customer's sheets from before the shop opened, newest first. */
export function past(shop: Shop, customer: Customer): Sheet[] {
  // Testing orders are settled first, see `draftOf`, and so get no sheet here.
  const settledLater = orders.of(shop).of(customer).filter(({ settlementType }) => settlementType === 'SETTLE_NEXT');
  const sheets = [...settledLater.map((order) => approved(shop, order)), ...sampleOf(open, customer.sample).map((one) => refusedOrWaiting(shop, customer, one))];
  return sheets.sort((a, b) => (a.id < b.id ? 1 : -1));
}
