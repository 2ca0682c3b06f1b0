/*
 * Pins how accounts are masked and which invoice kinds a store's settings yield.
 */
import { maskedAccount, offeredInvoices } from './rules';

test.each([
  ['13800000001', '138****0001'],
  [13800000001, '138****0001'],
  [undefined, ''],
])('the account %j is shown as "%s"', (account, text) => {
  expect(maskedAccount(account)).toBe(text);
});

// Kind 1 needs both `flag` and `configFlag`; `paperInvoice` alone adds 0, and -1 stays first even
// for empty settings.
test.each([
  [{}, [-1]],
  [{ paperInvoice: true, flag: false, configFlag: true }, [-1, 0]],
  [{ paperInvoice: false, flag: true, configFlag: true }, [-1, 1]],
  [{ paperInvoice: true, flag: true, configFlag: false }, [-1, 0]],
  [{ paperInvoice: true, flag: true, configFlag: true }, [-1, 0, 1]],
])('a store with %j offers %j', (settings, kinds) => {
  expect(offeredInvoices(settings)).toEqual(kinds);
});
