import { unpayableReason } from './rules';

test.each([
  ['0', ''],
  [2, ''],
  ['6', '拼团活动已失效！'],
  ['10', '已超团结束时长24小时！'],
  ['9', '参数信息不正确，请检查参数！'],
])('an order in group state %s: "%s"', (status, reason) => {
  expect(unpayableReason(status)).toBe(reason);
});
