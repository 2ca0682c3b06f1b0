import { offeredInvoices } from './rules';

test.each([
  [{}, [-1]],
  [{ paperInvoice: true, flag: false, configFlag: true }, [-1, 0]],
  [{ paperInvoice: false, flag: true, configFlag: true }, [-1, 1]],
  [{ paperInvoice: true, flag: true, configFlag: false }, [-1, 0]],
  [{ paperInvoice: true, flag: true, configFlag: true }, [-1, 0, 1]],
])('a store with %j offers %j', (settings, kinds) => {
  expect(offeredInvoices(settings)).toEqual(kinds);
});
