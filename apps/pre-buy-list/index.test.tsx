import { act, render, screen } from '@testing-library/react-native';

import { fakeBackEnd } from '../../core/fake-back-end';
import PreBuy from '.';

test('who waits for reserved goods sees their sale begin, though the shop is too busy for an answer', async () => {
  jest.useFakeTimers();
  const at = (seconds: number) => new Date(Date.now() + seconds * 1000).toISOString();
  const appointmentSaleInfo = { appointmentStartTime: at(-20), appointmentEndTime: at(-10), snapUpStartTime: at(5), snapUpEndTime: at(3600) };
  const record = { id: 'r', goodsInfo: { goodsInfoId: 'a', goodsInfoName: '充电桩', stock: 9 }, appointmentSaleInfo };
  const putOff = { ...record, id: 's', appointmentSaleInfo: { appointmentStartTime: at(60), appointmentEndTime: at(70), snapUpStartTime: at(80), snapUpEndTime: at(90) } };
  let isBusy = false;
  fakeBackEnd({
    'GET /system/queryServerTime': () => ({ context: Date.now() }),
    'POST /appointmentsale/appointmentSalePage': () => (isBusy ? { code: 'K-000001' } : { context: { appointmentRecordPage: { content: [record, putOff] } } }),
  });
  render(<PreBuy />);
  // One by one: what is drawn in between starts timers of its own.
  const pass = async (seconds: number) => {
    for (let second = 0; second < seconds; second += 1) await act(() => jest.advanceTimersByTimeAsync(1000));
  };
  await pass(1);
  expect(screen.getByText('预约结束')).toBeOnTheScreen();
  expect(screen.getAllByText(/^距开售/)).toHaveLength(2);
  isBusy = true;
  await pass(8);
  expect(screen.getByText('抢购中')).toBeOnTheScreen();
});
