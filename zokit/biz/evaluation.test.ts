import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { isShow } from './evaluation';

test.each([
  [true, { context: { evaluate: true } }],
  [false, { context: { evaluate: false } }],
  [false, { code: 'K-1', message: '失败', context: { evaluate: true } }],
  [false, { context: null }],
])('evaluations show: %s after %j, without a tip', async (shown, answer) => {
  const tip = jest.fn();
  msg.on('app:tip', tip);
  fakeBackEnd({ 'GET /systemGoodsEvaluateConfig/isGoodsEvaluate': answer });
  expect(await isShow()).toBe(shown);
  expect(tip).not.toHaveBeenCalled();
});
