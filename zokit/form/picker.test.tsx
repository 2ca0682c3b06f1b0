import { fireEvent, render, screen, waitForElementToBeRemoved } from '@testing-library/react-native';

import { FormSelect } from './form';
import { DateTimePicker, Picker, dateColumns } from './picker';

const at = (...parts: [number, number, number, number?, number?]) => new Date(parts[0], parts[1] - 1, ...(parts.slice(2) as [number]));

/** First, chosen and last of each column. */
const spans = (mode: 'date' | 'datetime', range: Parameters<typeof dateColumns>[1], chosen: number[]) =>
  dateColumns(mode, range)(chosen).map(({ options, value }) => [options[0]?.value, value, options.at(-1)?.value]);

it.each([
  ['a leap year', {}, [2024, 2, 31], [2024, 2, 29], [12, 29]],
  ['a common year', {}, [2023, 2, 31], [2023, 2, 28], [12, 28]],
  ['the last day', { maxDate: '2026-03-09 08:05' }, [2026, 5, 20], [2026, 3, 9], [3, 9]],
  ['before the last month', { maxDate: '2026-03-09' }, [2026, 2, 20], [2026, 2, 20], [3, 28]],
  ['bounds that cross', { minDate: '2026-05-01', maxDate: '2026-03-09' }, [2025, 1, 1], [2026, 3, 9], [3, 9]],
])('offers only days that exist and are allowed: %s', (_, range, chosen, result, last) => {
  const columns = spans('date', range, chosen);
  expect(columns.map(([, value]) => value)).toEqual(result);
  expect(columns.slice(1).map((column) => column[2])).toEqual(last);
});

it('cuts hours and minutes only on the first day allowed', () => {
  const range = { minDate: at(2026, 3, 9, 8, 5) };
  expect(spans('datetime', range, [2026, 3, 9, 8, 0]).slice(3)).toEqual([[8, 8, 23], [5, 5, 59]]);
  expect(spans('datetime', range, [2026, 3, 9, 9, 0]).slice(3)).toEqual([[8, 9, 23], [0, 0, 59]]);
  expect(spans('datetime', range, [2026, 3, 10, 0, 0]).slice(3)).toEqual([[0, 0, 23], [0, 0, 59]]);
});

const open = () => fireEvent.press(screen.getByText('请选择'));
const choose = (label: string) => fireEvent.press(screen.getByText(label));

const data = [
  { value: '11', label: '北京市', children: [{ value: '1101', label: '朝阳区' }] },
  { value: '53', label: '云南省', children: [{ value: '5301', label: '昆明市' }, { value: '5309', label: '临沧市' }] },
  { value: '71', label: '台湾省' },
];

it.each([
  ['opened and confirmed', ['53', '5309'], [], ['53', '5309']],
  ['codes as numbers', [53, 5309], [], ['53', '5309']],
  ['another branch', ['53', '5309'], ['北京市'], ['11', '1101']],
  ['a branch without a next level', ['53', '5309'], ['台湾省'], ['71']],
  ['nothing chosen yet', null, ['云南省', '临沧市'], ['53', '5309']],
])('answers with the value of each level: %s', async (_, value, labels, result) => {
  const onChange = jest.fn();
  render(
    <Picker<string | number> data={data} value={value} onChange={onChange}>
      <FormSelect label="地区" placeholder="请选择" />
    </Picker>,
  );
  open();
  labels.forEach(choose);
  choose('确定');
  expect(onChange.mock.calls).toEqual([[result]]);
  await waitForElementToBeRemoved(() => screen.queryByText('确定'));
});

it('forgets a choice that was cancelled', () => {
  const onChange = jest.fn();
  render(
    <Picker data={data} onChange={onChange}>
      <FormSelect placeholder="请选择" />
    </Picker>,
  );
  open();
  choose('云南省');
  choose('取消');
  open();
  choose('确定');
  expect(onChange.mock.calls).toEqual([[['11', '1101']]]);
});

it('takes what stands in the middle while the wheel still rolls', () => {
  const onChange = jest.fn();
  render(
    <DateTimePicker value="2026-03-09" maxDate="2026-12-31" onChange={onChange}>
      <FormSelect placeholder="请选择" />
    </DateTimePicker>,
  );
  open();
  const months = screen.getByLabelText('月').children[0];
  fireEvent.scroll(months as never, { nativeEvent: { contentOffset: { x: 0, y: 44 * 6 } } });
  choose('确定');
  expect(onChange.mock.calls).toEqual([[at(2026, 7, 9)]]);
});
