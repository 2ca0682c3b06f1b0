/** @jest-environment node */
import type { CustomerLevelWithRightsByCustomerIdResponse } from '../../../api/points/levels';
import type { StoreCustSystemResponse, StoreLevelByCustomerIdAndStoreIdResponse } from '../../../api/stores/records';
import { customerNamed } from '../../accounts';
import { asking } from '../../ask';
import { Shop } from '../../shop';

const MERCHANT = 1001;
const SELF_RUN = 1006;

// Runs for two accounts and for a visitor, who has no session and sends an empty token.
test.each(['buyer', 'newcomer', null] as const)('all paths agree on the level of %s', async (name) => {
  const shop = new Shop({ baseUrl: 'http://shop' });
  const token = name ? shop.customers.openSession(customerNamed(shop, name)) : '';
  const ask = async <T>(path: string, body?: object) => (await asking(shop)<T>(path, body, token)).context;
  const levelIn = async (storeId: number) => (await ask<StoreCustSystemResponse>('POST /store/storeVip', { storeId })).level?.customerLevelName;

  const { storeLevelVO } = await ask<StoreLevelByCustomerIdAndStoreIdResponse>(`GET /store/customer/level/${MERCHANT}`);
  const own = await ask<CustomerLevelWithRightsByCustomerIdResponse>('GET /customer/level/rights');
  // In the merchant's store both paths must name the same level; in the other store it must be the
  // customer's level in the shop. For a visitor `own` is fetched but not compared.
  expect([await levelIn(MERCHANT), await levelIn(SELF_RUN)]).toEqual([storeLevelVO?.levelName, name ? own.customerLevelName : undefined]);
  // Pins the actual level, since the comparison above would also hold if both sides were
  // undefined.
  expect(storeLevelVO?.levelName).toBe(name === 'buyer' ? '铜牌客户' : undefined);
});
