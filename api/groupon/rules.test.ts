/*
 * Pins which group states let an order be paid and which names are masked for other buyers.
 */
import { memberName, unpayableReason } from './rules';

// State 9 has no text of its own, so it gets the general message; the number 2 passes like the
// text '2'.
test.each([
  ['0', ''],
  [2, ''],
  ['6', '拼团活动已失效！'],
  ['10', '已超团结束时长24小时！'],
  ['9', '参数信息不正确，请检查参数！'],
])('an order in group state %s: "%s"', (status, reason) => {
  expect(unpayableReason(status)).toBe(reason);
});

test.each([
  ['13906125577', '139****5577'],
  ['23906125577', '23906125577'],
  ['1390612557', '1390612557'],
  ['苏州恒信建设工程有限公司', '苏州恒信建设工程有限公司'],
])('other buyers know %s as %s', (name, shown) => {
  expect(memberName(name)).toBe(shown);
});
