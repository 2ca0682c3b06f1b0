/*
 * Checks the months on offer and, on the rendered page, that figures appear under the range they
 * belong to. The fake back end hands out prepared answers in the order of the requests, so the
 * order of the presses decides which range gets which answer.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { fakeBackEnd } from '../../../core/fake-back-end';
import { globals } from '../../../core/globals';
import { msg } from '../../../core/msg';
import { monthsBefore } from './actions';
import SalesPerform from '.';

// A plain string serves as the component, so no native web view is needed.
jest.mock('react-native-webview', () => 'WebView');

test.each([
  ['2026-03-31', ['2026年2月', '2025年9月']],
  ['2024-01-15', ['2023年12月', '2023年7月']],
])('on %s the months offered go from %j', (today, ends) => {
  const months = monthsBefore(new Date(today)).map(({ value }) => value);
  expect([months.length, months[0], months.at(-1)]).toEqual([6, ...ends]);
});

const BY_DAY = 'POST /distribution/performance/day';
const figures = (totalSaleAmount: number) => ({ context: { dataList: [{ targetDate: '2026-03-01', saleAmount: 1, commission: 0 }], totalSaleAmount, totalCommission: 0 } });
const press = (text: string) => act(async () => fireEvent.press(screen.getByText(text)));

test('figures only stand under the range that they were asked for', async () => {
  Object.assign(globals, { token: 'T', customerId: 'C' });
  // Becomes the release of the second answer once that request is made. Until it is called, the
  // figures of the last 30 days stay on their way.
  let answerLate = () => {};
  const answers: (() => object | Promise<object>)[] = [
    () => figures(7),
    () => new Promise<object>((resolve) => (answerLate = () => resolve(figures(30)))),
    () => figures(8),
    () => ({ code: 'K-000014', message: '系统繁忙' }),
  ];
  const sent = fakeBackEnd({
    'GET /distribute/distributor-info': { context: { distributionCustomerVO: { distributionId: 'D' } } },
    'GET /distribution-setting': {},
    // One answer is used up per request, so a request more than planned finds the list empty and
    // throws.
    [BY_DAY]: () => answers.shift()!(),
  });
  render(<SalesPerform />);
  await screen.findByText('￥7.00');

  await press('最近30天');
  expect(screen.queryByText('￥7.00')).toBeNull();
  await press('最近7天');
  await screen.findByText('￥8.00');
  // The 30 days are answered after the newer 7 days have been shown. As that question is no longer
  // the last, its 30.00 must not replace the 8.00.
  await act(async () => answerLate());
  expect(screen.queryByText('￥30.00')).toBeNull();

  await press('自然月');
  // The first month offered is the one before the current, so its text is also what the open menu
  // shows.
  const [{ value, month, year }] = monthsBefore(new Date()) as [ReturnType<typeof monthsBefore>[0]];
  await press(value);
  await screen.findByText('加载失败，点击重试');
  expect(screen.queryByText('暂无销售业绩')).toBeNull();
  const asked = sent.filter(({ to }) => to === BY_DAY).map(({ body }) => body);
  // The second request is that of the 30 days, without a month. The last is that of the menu, with
  // month and year filled in.
  expect([asked[1], asked.at(-1)]).toEqual([
    { distributionId: 'D', dateCycleEnum: '1', month: null, year: null },
    { distributionId: 'D', dateCycleEnum: '2', month, year },
  ]);

  // What a login that had ended kept from the page comes with the next one.
  answers.push(() => figures(9));
  await act(async () => msg.emit('customer:changed'));
  await screen.findByText('￥9.00');
});
