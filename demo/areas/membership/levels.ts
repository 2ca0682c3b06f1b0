/*
 * Defines the member levels of a shop with their rights, and works out which one a customer has
 * reached. `levelOf` adds up the customer's growth records and compares the sum with the
 * thresholds on each call, so no level is stored and it moves with the records. `bought` stands
 * apart from this: it counts completed orders and the money spent, without the growth values.
 */
import type { CustomerLevelRightsVO, CustomerLevelVO } from '../../../api/points/levels';
import type { Customer } from '../../customers';
import type { Shop } from '../../shop';
import { State } from '../../state';
import { orders } from '../orders/book';
import { growthRecords } from './growth';

type Right = Pick<CustomerLevelRightsVO, 'rightsName' | 'rightsDescription'>;

/**
 * Levels refer to these by position, and the position also gives the id and the logo, so new
 * rights belong at the end.
 */
const rights: readonly Right[] = [
  { rightsName: '会员折扣', rightsDescription: '<p>购买自营商品时，按会员等级享受折扣价。折扣与满减、优惠券可以同时使用，不与企业价同享。</p>' },
  { rightsName: '生日礼券', rightsDescription: '<p>生日当月赠送一张全场通用的优惠券，有效期30天。请先在“基础信息”里填写出生日期。</p>' },
  { rightsName: '双倍积分', rightsDescription: '<p>每月8日完成的订单，积分按两倍发放。</p><ul><li>以订单完成的时间为准</li><li>退货后相应的积分会扣回</li></ul>' },
  { rightsName: '专属客服', rightsDescription: '<p>一对一的客户经理，工作日9:00至18:00在线，处理报价、排产和售后。</p>' },
  { rightsName: '优先排产', rightsDescription: '' },
  { rightsName: '免费送检', rightsDescription: '<p>每季度可免费送检两组混凝土试块，由具备资质的检测机构出具报告。</p>' },
];

/** A text that fills more than a screen, with a picture wider than any phone. */
const planning = (baseUrl: string): string => `<p>供货紧张时，搅拌站优先安排您的报单。</p>
<img width="1200" src="${baseUrl}/pic/banner-mixer-0.png" alt="">
<h4>如何使用</h4>
<ol><li>至少提前24小时提交报单，写明浇筑部位、标号、方量和到场时间。</li><li>报单审核后，系统自动标记为优先，无需另行申请。</li><li>运输途中可以在“运输详情”里查看每一车的位置。</li></ol>
<h4>适用范围</h4>
<ul>${['C20至C60的预拌混凝土', '抗渗、抗冻混凝土', '细石混凝土和砂浆', '泵送服务'].map((text) => `<li>${text}</li>`).join('')}</ul>
<h4>说明</h4>
${['同一搅拌站同一时段的优先报单按提交时间排序。', '因天气、道路管制等原因停产时，优先顺延到恢复生产后的第一班。', '临时取消不足4小时的，当月不再享受优先。', '如有疑问，请联系您的客户经理或拨打400-000-0000。'].map((text) => `<p>${text}</p>`).join('')}`;

/** The shop's own member levels, which its self-run stores go by too. Nobody gets anything for the first one. */
export const levels = new State(({ baseUrl }: Shop): readonly CustomerLevelVO[] => {
  // The description of 优先排产 is left empty in the table and filled in here, since its picture needs
  // the shop's `baseUrl`. The override has to follow the spread to take effect.
  const right = (index: number): CustomerLevelRightsVO => ({
    rightsId: index + 1,
    rightsLogo: `${baseUrl}/pic/perk-${index}.png`,
    ...rights[index]!,
    ...(rights[index]!.rightsName === '优先排产' && { rightsDescription: planning(baseUrl) }),
  });
  // `held` are positions in `rights`, counted from 0.
  const level = (name: string, growthValue: number, customerLevelDiscount: number, ...held: number[]) => ({
    customerLevelName: name, growthValue, customerLevelDiscount, customerLevelRightsVOS: held.map(right),
  });
  // Thresholds must ascend and begin with 0, because `levelOf` takes the last one reached. The
  // discount is a factor on the price: 1 leaves it as it is, 0.965 takes off 3.5 percent.
  return [
    level('普通会员', 0, 1),
    level('白银会员', 500, 0.99, 0, 1),
    level('黄金会员', 2000, 0.98, 0, 1, 2),
    level('铂金会员', 10000, 0.965, 0, 1, 2, 3),
    level('钻石会员', 50000, 0.95, 0, 1, 2, 3, 4, 5),
  ].map((one, index) => ({ ...one, customerLevelId: index + 1, isDefalt: index ? 0 : 1, rankBadgeImg: `${baseUrl}/pic/medal-${index}.png` }));
});

/** Completed orders, in one store or in all, with what was spent on them. */
export function bought(shop: Shop, customer: Customer, storeId?: number): { count: number; amount: number } {
  // Compared with `undefined` and not for truth, so a store id of 0 would still narrow the search.
  const completed = orders.of(shop).of(customer).filter(
    ({ tradeState, supplier }) => tradeState.flowState === 'COMPLETED' && (storeId === undefined || supplier.storeId === storeId),
  );
  // Adds the full prices, without the rounding down that growth values get; an order without a
  // total counts as 0 in the amount but is still counted.
  return { count: completed.length, amount: completed.reduce((sum, { tradePrice }) => sum + (tradePrice.totalPrice ?? 0), 0) };
}

export const growthOf = (shop: Shop, customer: Customer): number =>
  growthRecords(shop, customer).reduce((sum, { growthValue = 0 }) => sum + growthValue, 0);

export const levelOf = (shop: Shop, customer: Customer): CustomerLevelVO => {
  const growth = growthOf(shop, customer);
  // A growth of 1999 gives 白银会员 and 2000 already 黄金会员. The threshold of 0 means a level is found
  // for any sum that is not negative. The company sample's stored gains alone come to 54030, which
  // is past the 50000 of the top level.
  return levels.of(shop).findLast(({ growthValue = 0 }) => growthValue <= growth)!;
};
