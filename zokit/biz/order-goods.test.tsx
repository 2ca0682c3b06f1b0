import { render, screen } from '@testing-library/react-native';

import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { GiftList, SkuList, type SkuLine, type SkuListProps } from './order-goods';

// The distributor flag is looked up again after a while.
jest.useFakeTimers();

const line: SkuLine = { id: 'a', num: 2, distributionGoodsAudit: 2, distributionCommission: 12.5 };

test.each<[string | null, string, SkuListProps]>([
  ['赚', '1', { rebate: true }],
  ['返', '1', { rebate: true, commissionStrType: 1 }],
  ['返', '1', { rebate: true, showCommissionStr: false }],
  [null, '1', {}],
  [null, '1', { rebate: true, isFlashSale: true }],
  [null, '1', { rebate: true, skus: [{ ...line, distributionGoodsAudit: 1 }] }],
  [null, '0', { rebate: true }],
])('a rebate is marked %s for a viewer whose flag is %s with %j', (mark, flag, props) => {
  fakeBackEnd({});
  globals.token = 'T';
  globals.isDistributor = flag as '0' | '1';
  render(<SkuList skus={[line]} {...props} />);
  expect(screen.queryByText(/^[赚返]$/)?.props.children ?? null).toBe(mark);
  expect(screen.queryByText('￥12.50') !== null).toBe(mark !== null);
});

test('account states and units', () => {
  render(<SkuList skus={[{ id: 'a', num: 2, unit: '袋', isAccountStatus: 0 }, { id: 'b', num: 3 }]} />);
  expect(screen.getAllByText(/入账/)).toHaveLength(1);
  screen.getByText('x2袋');
});

test('gifts of a shipment show what was shipped, and no price', () => {
  const gifts = [{ skuName: '安全帽', num: 3, itemNum: 1, unit: '顶' }];
  const { rerender } = render(<GiftList gifts={gifts} />);
  screen.getByText('x3顶');
  screen.getByText(/￥/);
  rerender(<GiftList gifts={gifts} shipMode />);
  screen.getByText('x1顶');
  expect(screen.queryByText(/￥/)).toBeNull();
});
