import { offeredQQAccounts } from './rules';

test('QQ accounts are offered only while the service is on in the app', () => {
  const qqOnlineServerItemRopList = [{ serviceItemId: 1, customerServiceName: '小丽', customerServiceAccount: '10001' }];
  expect(offeredQQAccounts({ qqOnlineServerRop: { effectiveApp: 1 }, qqOnlineServerItemRopList })).toHaveLength(1);
  expect(offeredQQAccounts({ qqOnlineServerRop: { effectiveApp: 0 }, qqOnlineServerItemRopList })).toEqual([]);
  expect(offeredQQAccounts({ qqOnlineServerRop: { effectiveApp: 1 } })).toEqual([]);
});
