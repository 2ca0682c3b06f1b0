import { Dimensions, Platform } from 'react-native';

import { getHashParam } from './hash-param';
import { msg } from './msg';
import * as _ from './util';

test('amounts are calculated by their decimals, not in binary', () => {
  expect([_.add(0.1, 0.2), _.add('12.35', 0.4), _.add('', 5), _.add(null, '0.5')]).toEqual([0.3, 12.75, 5, 0.5]);
  expect([_.sub(0.3, 0.1), _.sub('1', '0.99'), _.sub(-0.05, 0.1)]).toEqual([0.2, 0.01, -0.15]);
  expect([_.mul(1.1, 3), _.mul(19.9, 100), _.mul('0.07', '100')]).toEqual([3.3, 1990, 7]);
  expect([_.div(0.3, 0.1), _.div('6.9', 3), _.div(1, 0)]).toEqual([3, 2.3, Infinity]);
});

test.each([
  ['addZero', _.addZero, [undefined, '', 0.125, 1.005, '12.5', -3], ['0.00', '0.00', '0.13', '1.00', '12.50', '-3.00']],
  ['addZeroFloor', _.addZeroFloor, [undefined, 1.239, '-1.231', 19.9], ['0.00', '1.23', '-1.24', '19.90']],
  ['toFixed2', _.toFixed2, [undefined, 1.5, '-1.239', 7, 1.999], ['0.00', '1.50', '-1.23', '7.00', '1.99']],
  ['parseNumber', _.parseNumber, [undefined, 1.5, '2.4'], ['0', '2', '2']],
])('%s', (_name, format, values, texts) => {
  expect(values.map((value) => format(value))).toEqual(texts);
});

test('fmoney', () => {
  expect(_.fmoney('1234567.891', 2, true)).toBe('1,234,567.89');
  expect(_.fmoney(-123456, 1, true)).toBe('-123,456.0');
  expect(_.fmoney('￥1,234.5')).toBe('1234.50');
  expect(_.fmoney(5, 0)).toBe('5.00');
  expect(_.fmoney(null)).toBe('0.00');
});

test('dates are shown in the device’s time zone', () => {
  const time = '2020-03-09 08:05:00';
  expect(_.formatDate(new Date(2020, 2, 9, 8, 5).getTime())).toBe(time);
  expect(_.formatDay('2020-03-09')).toBe('2020-03-09');
  expect([_.formatDayZh(time), _.formatMin(time), _.formatMonthDayZh(time), _.formatMonthMinZh(time)]).toEqual([
    '2020年03月09日',
    '08:05',
    '3月09日',
    '3月09日 08:05',
  ]);
  expect([_.formatDay(null), _.formatDay('soon')]).toEqual(['', '']);
  expect(new Date(2020, 10, 9, 8, 5).Format('yy-MM-d hh:m q/qq yyyy')).toBe('20-11-9 08:5 4/qq yyyy');
});

test.each([
  ['ios', 390, 844, true],
  ['ios', 932, 430, true],
  ['ios', 375, 667, false],
  ['android', 390, 844, false],
] as const)('a notch on %s, %i by %i: %s', (os, width, height, notched) => {
  jest.replaceProperty(Platform, 'OS', os);
  jest.spyOn(Dimensions, 'get').mockReturnValue({ width, height, scale: 3, fontScale: 1 });
  expect(_.ifIphoneX(true, false)).toBe(notched);
  jest.restoreAllMocks();
});

test('coupons just received are shown, none are not', () => {
  const shown: object[] = [];
  msg.on('registerCouponVisible', (payload) => shown.push(payload));
  const couponList = [{ couponId: 1 }];
  _.showRegisterModel(undefined, true);
  _.showRegisterModel({ couponList: [] });
  _.showRegisterModel({ couponList, title: '新人礼' });
  _.showRegisterModel({ couponList }, false);
  expect(shown).toEqual([
    { visible: true, couponList, title: '新人礼', isStoreModel: true },
    { visible: true, couponList, isStoreModel: false, isShowButton: false },
  ]);
});

test('phone numbers and passwords', () => {
  expect(['13800138000', '1234567', undefined].map(_.safeMobile)).toEqual(['138****8000', '1234567', undefined]);
  expect(['', 'abc', 'abc1', 'abc_1', 'abcdefgh_123'].map(_.getLevel)).toEqual([0, 1, 2, 3, 3]);
});

test('the query of an address', () => {
  const address = 'https://shop/h5/#/goods?from=a?storeId=12&storeId=13&name=a%20b+c&odd=%E4%zz&flag';
  expect(getHashParam(address)).toEqual({ storeId: '13', name: 'a b+c', odd: '%E4%zz', flag: '' });
});
