import type { CustomerLevelWithRightsByCustomerIdResponse, CustomerLevelWithRightsResponse } from '../../../api/points/levels';
import type { SystemGrowthValueOpenResponse } from '../../../api/system/records';
import { anyone, type Area, type Paths } from '../../route';
import type { Shop } from '../../shop';
import { State } from '../../state';
import { growthOf, levelOf, levels } from './levels';

/** Orders earn growth values, which lift customers from level to level. */
const growth = new State((_: Shop) => ({ isOpen: true }));

const paths: Paths = {
  'GET /growthValue/isOpen': anyone(({ shop }): SystemGrowthValueOpenResponse => ({ open: growth.of(shop).isOpen })),
  'GET /customer/level/rightsList': anyone((): CustomerLevelWithRightsResponse => ({ customerLevelVOList: [...levels] })),
  /** Tells visitors the level that everybody begins with. */
  'GET /customer/level/rights': anyone(({ shop, customer }): CustomerLevelWithRightsByCustomerIdResponse =>
    customer
      ? { ...levelOf(shop, customer), customerName: customer.name, customerGrowthValue: growthOf(shop, customer) }
      : { ...levels[0]!, customerGrowthValue: 0 },
  ),
};

export default {
  paths,
  desk: {
    title: 'Membership',
    show: (shop, { toggle }) => toggle('Orders earn growth values', growth.of(shop).isOpen, 'flip'),
    actions: {
      flip: (shop) => {
        const { isOpen } = growth.of(shop);
        growth.set(shop, { isOpen: !isOpen });
      },
    },
  },
} satisfies Area;
