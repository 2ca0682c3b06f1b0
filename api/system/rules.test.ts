import { pictureUrls } from './json-text';
import { offeredQQAccounts } from './rules';

test.each([
  ['[{"uid":0,"url":"a.png"},{"url":"b.png"}]', ['a.png', 'b.png']],
  ['[null,{"uid":1}]', []],
  ['{"url":"a.png"}', []],
  ['a.png', []],
  ['', []],
  [null, []],
])('the pictures in %s are %j', (text, urls) => {
  expect(pictureUrls(text)).toEqual(urls);
});

test('QQ accounts are offered only while the service is on in the app', () => {
  const qqOnlineServerItemRopList = [{ serviceItemId: 1, customerServiceName: '小丽', customerServiceAccount: '10001' }];
  expect(offeredQQAccounts({ qqOnlineServerRop: { effectiveApp: 1 }, qqOnlineServerItemRopList })).toHaveLength(1);
  expect(offeredQQAccounts({ qqOnlineServerRop: { effectiveApp: 0 }, qqOnlineServerItemRopList })).toEqual([]);
  expect(offeredQQAccounts({ qqOnlineServerRop: { effectiveApp: 1 } })).toEqual([]);
});
