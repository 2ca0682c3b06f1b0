import * as money from './money';

test('amounts are calculated by their decimals, not in binary', () => {
  expect([money.add(0.1, 0.2), money.add('12.35', 0.4), money.add('', 5), money.add(null, '0.5')]).toEqual([0.3, 12.75, 5, 0.5]);
  expect([money.sub(0.3, 0.1), money.sub('1', '0.99'), money.sub(-0.05, 0.1)]).toEqual([0.2, 0.01, -0.15]);
  expect([money.mul(1.1, 3), money.mul(19.9, 100), money.mul('0.07', '100')]).toEqual([3.3, 1990, 7]);
  expect([money.div(0.3, 0.1), money.div('6.9', 3), money.div(1, 0)]).toEqual([3, 2.3, Infinity]);
  // Written as 1.5e-7.
  expect([money.mul(0.00000015, 1_000_000), money.add(0.00000015, 1)]).toEqual([0.15, 1.00000015]);
});

test.each([
  ['addZero', money.addZero, [undefined, '', 0.125, 1.005, '12.5', -3], ['0.00', '0.00', '0.13', '1.00', '12.50', '-3.00']],
  ['addZeroFloor', money.addZeroFloor, [undefined, 1.239, '-1.231', 19.9], ['0.00', '1.23', '-1.24', '19.90']],
  ['toFixed2', money.toFixed2, [undefined, 1.5, '-1.239', 7, 1.999, 0.00000015], ['0.00', '1.50', '-1.23', '7.00', '1.99', '0.00']],
  ['parseNumber', money.parseNumber, [undefined, 1.5, '2.4'], ['0', '2', '2']],
])('%s', (_name, format, values, texts) => {
  expect(values.map((value) => format(value))).toEqual(texts);
});

test('fmoney', () => {
  expect(money.fmoney('1234567.891', 2, true)).toBe('1,234,567.89');
  expect(money.fmoney(-123456, 1, true)).toBe('-123,456.0');
  expect(money.fmoney('￥1,234.5')).toBe('1234.50');
  expect(money.fmoney(5, 0)).toBe('5.00');
  expect(money.fmoney(null)).toBe('0.00');
});
