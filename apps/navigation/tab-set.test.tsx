/*
 * Runs `useTabSet` against a fake back-end and looks at the second tab, the only one that differs
 * between the sets. The cases cover who the customer is, whether the programme is open, and a
 * back-end that refuses.
 */
import { act, renderHook } from '@testing-library/react-native';

import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { useTabSet } from './tab-set';

/**
 * Waits 50 ms inside `act`, so that the answers and the state they set are in before anything is
 * checked.
 */
const settle = () => act(() => new Promise((resolve) => setTimeout(resolve, 50)));

test.each([
  ['a visitor', '', true, {}, 'GoodsList', 'grid-outline'],
  ['a buyer while the programme is closed', 'T', false, { distributorFlag: 1 }, 'GoodsList', 'grid-outline'],
  ['a buyer', 'T', true, { distributorFlag: 0 }, 'MaterialCircle', 'grid-outline'],
  ['a buyer unknown to the programme', 'T', true, undefined, 'MaterialCircle', 'grid-outline'],
  ['a distributor', 'T', true, { distributorFlag: 1 }, 'MaterialCircle', 'pricetags-outline'],
])('%s gets the right classify tab, and the asking ends', async (_, token, isOpen, distributionCustomerVO, key, icon) => {
  // An empty token makes `customerId` empty too, and the hook then returns to the standard set
  // without asking.
  Object.assign(globals, { token, customerId: token && 'C1' });
  const sent = fakeBackEnd({
    'GET /distribute/queryOpenFlag': { context: isOpen },
    'GET /distribute/distributor-info': { context: { distributionCustomerVO } },
  });
  const { result } = renderHook(useTabSet);
  await settle();
  expect(result.current[1]).toMatchObject({ key, icon, label: '分类' });
  // Each is asked for once, and for nobody who would see the same tabs anyway.
  expect(sent.filter(({ to }) => !to.includes('loginIsDistributor'))).toHaveLength(token ? 2 : 0);
});

test('a back-end that refuses leaves the tabs as they are', async () => {
  Object.assign(globals, { token: 'T', customerId: 'C1' });
  const refusal = { status: 500, code: 'K-000001', message: '系统异常' };
  fakeBackEnd({ 'GET /distribute/queryOpenFlag': refusal, 'GET /distribute/distributor-info': refusal });
  const { result } = renderHook(useTabSet);
  await settle();
  // A refused flag comes back as undefined, not false, so the hook chooses nothing and the
  // standard set remains.
  expect(result.current[1]?.key).toBe('GoodsList');
});
