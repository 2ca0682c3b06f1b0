import { fundsKind, isPaymentOpen, mayCancelWithdrawal, withdrawalStateText } from './rules';

test.each([
  ['已取消', false, { customerOperateStatus: 1, auditStatus: 0, drawCashStatus: 0 }],
  ['待审核', true, { customerOperateStatus: 0, auditStatus: '0' }],
  ['已打回', false, { customerOperateStatus: '0', auditStatus: 1 }],
  ['已完成', false, { customerOperateStatus: 0, auditStatus: 2, drawCashStatus: '2' }],
  ['待审核', false, { customerOperateStatus: 0, auditStatus: 2, drawCashStatus: 1 }],
  ['', false, { customerOperateStatus: 0, auditStatus: 2, drawCashStatus: 0 }],
  ['', false, { auditStatus: 0 }],
] as const)('"%s", to be cancelled: %s, for %j', (text, cancellable, withdrawal) => {
  expect(withdrawalStateText(withdrawal)).toBe(text);
  expect(mayCancelWithdrawal(withdrawal)).toBe(cancellable);
});

test('paying out and buying take from the balance, everything else adds to it', () => {
  expect([2, 6, '6' as never, 9, 0].map((subType) => fundsKind(subType))).toEqual([
    { text: '佣金提现', sign: '-' },
    { text: '付款', sign: '-' },
    { text: '付款', sign: '-' },
    { text: '付款', sign: '+' },
    { text: '', sign: '+' },
  ]);
});

test('online payment is open on 1 and "1" alone', () => {
  expect([1, '1', 0, '0', undefined, null].map(isPaymentOpen)).toEqual([true, true, false, false, false, false]);
});
