/*
 * Answers what a customer can ask about membership: whether growth is switched on, the levels,
 * their own level and the record of their growth values. The figures come from `growth.ts` and
 * `levels.ts`; the one state held here is the switch, which the desk flips and the `isOpen` route
 * reports. Visitors who are not logged in get the first level with a growth of 0.
 */
import type { Page, PageRequest } from '../../../api/page';
import type { CustomerLevelWithRightsByCustomerIdResponse, CustomerLevelWithRightsResponse, GrowthMovement } from '../../../api/points/levels';
import type { SystemGrowthValueOpenResponse } from '../../../api/system/records';
import { pictureOf } from '../../login-record';
import { anyone, buyer, page, type Area, type Paths } from '../../route';
import type { Shop } from '../../shop';
import { State } from '../../state';
import { growthRecords } from './growth';
import { growthOf, levelOf, levels } from './levels';

/** Orders earn growth values, which lift customers from level to level. */
export const growth = new State((_: Shop) => ({ isOpen: true }));

/**
 * The figures in this text are written out by hand. The 100 yuan for one point repeats
 * `YUAN_FOR_ONE` in `growth.ts`, so the two have to be changed together.
 */
const rules = `<p>成长值决定您的会员等级，只增不减。</p>
<ul><li>每完成一笔订单，按实付金额每100元获得1点</li><li>每日签到获得2点</li><li>评价商品、完善资料、关注店铺等也可以获得</li></ul>
<p>成长值达到下一等级的要求后，等级即时提升，新的权益立刻生效。</p>`;

const paths: Paths = {
  'GET /growthValue/isOpen': anyone(({ shop }): SystemGrowthValueOpenResponse => ({ open: growth.of(shop).isOpen })),
  'GET /customer/level/rightsList': anyone(({ shop }): CustomerLevelWithRightsResponse => ({ customerLevelVOList: [...levels.of(shop)] })),
  /** Tells visitors the level that everybody begins with. */
  'GET /customer/level/rights': anyone(({ shop, customer }): CustomerLevelWithRightsByCustomerIdResponse =>
    customer
      ? { ...levelOf(shop, customer), customerName: customer.name, headImg: pictureOf(shop, customer), customerGrowthValue: growthOf(shop, customer) }
      : { ...levels.of(shop)[0]!, customerGrowthValue: 0 },
  ),
  'GET /customer/growthValue/introduction': anyone((): { remark: string } => ({ remark: rules })),
  'POST /customer/queryToGrowthValue': buyer<PageRequest>(({ shop, customer, body }): Page<GrowthMovement> => page(growthRecords(shop, customer), body)),
};

export default {
  paths,
  desk: {
    title: 'Membership',
    show: (shop, { toggle }) => toggle('Orders earn growth values', growth.of(shop).isOpen, 'flip'),
    actions: {
      // Puts a new object in place of the old one, so the current value is read before it is set.
      flip: (shop) => {
        const { isOpen } = growth.of(shop);
        growth.set(shop, { isOpen: !isOpen });
      },
    },
  },
} satisfies Area;
