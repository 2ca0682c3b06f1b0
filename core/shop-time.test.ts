import { fakeBackEnd } from './fake-back-end';
import { askShopTime, findShopTime } from './ask-shop-time';
import { shopDate } from './shop-date';
import { dateOf, momentOf, shopNow } from './shop-time';
import { formatDate, formatHour } from './util';

// The phone may be anywhere.
beforeEach(() => {
  for (const field of ['getHours', 'getDate', 'getMonth', 'getFullYear', 'getTimezoneOffset'] as const) {
    jest.spyOn(Date.prototype, field).mockImplementation(() => {
      throw new Error('The phone’s zone was asked for');
    });
  }
});
afterEach(() => jest.restoreAllMocks());

const moment = Date.UTC(2026, 11, 22, 4, 26, 19);

test.each(['2026-12-22 12:26:19', '2026-12-22T12:26:19.000+0800', '2026-12-22T04:26:19Z', '2026-12-22T01:26:19-03:00', String(moment), moment, new Date(moment)])(
  'one moment, however it is written: %s',
  (time) => {
    expect(momentOf(time)).toBe(moment);
    expect([formatDate(time), formatHour(time)]).toEqual(['2026-12-22 12:26:19', '2026-12-22 12:00']);
  },
);

test('what is missing or no time has no text and no moment', () => {
  expect([formatDate(undefined), formatDate(null), formatDate(''), formatDate('soon')]).toEqual(['', '', '', '']);
  expect([undefined, null, '', 'soon'].map(momentOf)).toEqual([NaN, NaN, NaN, NaN]);
});

test('days and months are those of the shop', () => {
  expect(shopDate('2026-12-31 23:30:00').add(1, 'hour').format('YYYY-MM-DD')).toBe('2027-01-01');
  expect(shopDate('2026-12-31T16:30:00Z').startOf('month').date()).toBe(1);
  expect(shopDate('1988-07-01').format('M-D H:mm')).toBe('7-1 0:00');
  expect(formatDate(dateOf([2027, 1, 1, 8, 30]))).toBe('2027-01-01 08:30:00');
});

test('goes by the shop’s clock once that is known, of which a form makes sure', async () => {
  jest.spyOn(Date, 'now').mockReturnValue(moment);
  let isLost = true;
  const answer = () => {
    if (isLost) throw new TypeError('Lost');
    return { context: '2026-12-23 12:26:19' };
  };
  const sent = fakeBackEnd({ 'GET /system/queryServerTime': answer });
  expect(shopNow()).toBe(moment);
  // The client has asked at its start, and hears nothing.
  void askShopTime().then(() => (isLost = false));
  await findShopTime();
  expect(shopNow()).toBe(moment + 86_400_000);
  await findShopTime();
  expect(sent).toHaveLength(2);
  expect(shopNow()).toBe(moment + 86_400_000);
  fakeBackEnd({});
  await askShopTime();
  expect(shopNow()).toBe(moment + 86_400_000);
});

test('an answer that was long on its way spoils no better one, but tells of a phone whose clock was set', async () => {
  jest.spyOn(Date, 'now').mockReturnValue(moment);
  let now = 0;
  jest.spyOn(performance, 'now').mockImplementation(() => now);
  const known = [];
  for (const took of [6000, 3000, 4000, 100, 6000]) {
    const answer = () => {
      now += took;
      return { context: moment - took };
    };
    fakeBackEnd({ 'GET /system/queryServerTime': answer });
    await askShopTime();
    known.push(shopNow() - moment);
  }
  expect(known).toEqual([-6000, -3000, -3000, -100, -100]);
});
