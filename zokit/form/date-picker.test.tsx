import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { msg, type MsgEvents } from '../../core/msg';
import { DatePicker } from './date-picker';

const confirm = jest.fn();
const show = (request: Partial<MsgEvents['datePicker:show'][0]>) =>
  act(() => msg.emit('datePicker:show', { confirm, ...request }));
const press = (text: string) => fireEvent.press(screen.getByText(text));

it('answers with the date it came with, and keeps what later requests leave out', () => {
  const date = new Date(2026, 2, 9, 17, 30);
  render(<DatePicker />);
  show({ date, minDate: new Date(2026, 2, 5) });
  press('确定');
  expect(confirm.mock.lastCall).toEqual([date]);

  show({ date: new Date(2025, 0, 1, 8) });
  press('确定');
  expect(confirm.mock.lastCall).toEqual([new Date(2026, 2, 5, 8)]);

  confirm.mockClear();
  show({ date });
  press('10日');
  press('取消');
  expect(confirm).not.toHaveBeenCalled();
  show({});
  press('确定');
  expect(confirm.mock.lastCall).toEqual([new Date(2026, 2, 10, 17, 30)]);
});
