/*
 * Drives the order list's store through tab changes and a keyword search, and compares the query
 * form that each sequence leaves behind.
 */
import { OrderListStore } from './store';

test.each([
  [[''], { flowState: '', payState: '', keywords: '' }],
  [['2'], { supplierType: '2' }],
  [['2', '0'], {}],
  [['payState-NOT_PAID'], { payState: 'NOT_PAID' }],
])('tabs %j ask for %j', (keys, form) => {
  const store = new OrderListStore();
  // All keys go to one store in turn, so '2' followed by '0' shows that "0" drops the supplierType
  // set before it.
  for (const key of keys) store.changeTopActive(key);
  expect(store.state().form).toEqual(form);
});

test('words search within the tab, and go with it', () => {
  const store = new OrderListStore();
  store.changeTopActive('4');
  store.handleQueryString('泵车');
  expect(store.state().form).toEqual({ supplierType: '4', keywords: '泵车' });
  store.changeTopActive('4');
  expect(store.state().form.keywords).toBe('泵车');
  store.changeTopActive('5');
  expect(store.state().form).toEqual({ supplierType: '5' });
});
