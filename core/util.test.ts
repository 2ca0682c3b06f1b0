import { Dimensions, Platform } from 'react-native';

import { getHashParam } from './hash-param';
import { msg } from './msg';
import * as _ from './util';

test('dates are shown as the shop’s calendar has them', () => {
  const time = '2020-03-09 08:05:00';
  expect(_.formatDate(Date.UTC(2020, 2, 9, 0, 5))).toBe(time);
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

test('debounce and throttle', () => {
  jest.useFakeTimers();
  const late: number[] = [];
  const delayed = _.delayFunc((value: number) => late.push(value));
  [1, 2, 3].forEach((value) => {
    delayed(value);
    jest.advanceTimersByTime(100);
  });
  expect(late).toEqual([]);
  jest.advanceTimersByTime(200);
  expect(late).toEqual([3]);

  const first: number[] = [];
  const once = _.onceFunc((value: number) => first.push(value));
  // Every call opens the window anew, also an ignored one.
  [1, 2, 3].forEach((value) => {
    once(value);
    jest.advanceTimersByTime(500);
  });
  expect(first).toEqual([1]);
  jest.advanceTimersByTime(300);
  once(4);
  expect(first).toEqual([1, 4]);
  jest.useRealTimers();
});
