/*
 * Pins down that `%25` becomes `%2525`, half an emoji is dropped, and a script address or none at
 * all gives undefined.
 */
import { encodedAddress } from './encoded';

test.each([
  ['http://h5/#/traceTicket?m=ticket|7&s=app', 'http://h5/#/traceTicket?m=ticket%7C7&s=app'],
  ['http://h5/#/declarationMap?m=1+高师傅+50%25[a]', 'http://h5/#/declarationMap?m=1+%E9%AB%98%E5%B8%88%E5%82%85+50%2525%5Ba%5D'],
  ['javascript:alert(1)', undefined],
  ['http://h5/\ud83d', 'http://h5/'],
  [undefined, undefined],
])('%s', (url, address) => expect(encodedAddress(url)).toBe(address));
