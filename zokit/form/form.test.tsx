import { fireEvent, render, screen } from '@testing-library/react-native';

import * as layout from '../../core/layout';
import { msg } from '../../core/msg';
import { cleanCapitals, cleanCode, cleanNumber, cleanPhone } from './clean';
import { FormInput } from './form';

const tips: string[] = [];
msg.on('app:tip', (text) => void tips.push(text));
beforeEach(() => void (tips.length = 0));
afterEach(() => jest.restoreAllMocks());

const field = () => screen.getByLabelText('电话');

it('shows a text that has come as a number', () => {
  render(<FormInput label="电话" maxLength={3} defaultValue={110 as unknown as string} />);
  expect(field()).toHaveProp('value', '110');
});

it('shows what is typed until the owner redraws with its own text', () => {
  const onChange = jest.fn();
  const row = () => <FormInput label="电话" defaultValue="110" onChange={onChange} />;
  render(row());
  fireEvent.changeText(field(), '1101');
  expect(field()).toHaveProp('value', '1101');
  expect(onChange.mock.calls).toEqual([['1101']]);
  screen.rerender(row());
  expect(field()).toHaveProp('value', '110');
});

it.each([
  ['number', '13800000018', '138000000189', '13800000018', []],
  ['mobile', '', '138 0000 0018', '13800000018', ['13800000018']],
  ['mobile', '', '+86 138-0000-0018', '13800000018', ['13800000018']],
  ['mobile', '1380000001', '13800000018 王工', '13800000018', ['13800000018']],
  ['mobile', '', '１３８００００００１８', '13800000018', ['13800000018']],
  // Nobody's number, but no reason to hide that.
  ['mobile', '', '8613', '13', ['13']],
  // Neither may become somebody's.
  ['mobile', '138', '13813912345678', '13813912345678', ['13813912345678']],
  ['mobile', '', '+65 9123 4567', '+6591234567', ['+6591234567']],
])('a field of type %s with "%s" that gets "%s" shows "%s"', (type, before, typed, shown, told) => {
  const onChange = jest.fn();
  render(<FormInput label="电话" type={type} maxLength={type === 'number' ? 11 : undefined} defaultValue={before} onChange={onChange} />);
  fireEvent.changeText(field(), typed);
  expect(field()).toHaveProp('value', shown);
  expect(onChange.mock.calls.flat()).toEqual(told);
});

it.each([
  [cleanCode, '\u202d6222 0212\u202c', '62220212'],
  [cleanCapitals, '9132 0500ｍa1x', '91320500MA1X'],
  [cleanPhone, '(0512) 6800－0000', '0512-6800-0000'],
])('%p makes of "%s" "%s"', (clean, text, cleaned) => expect(clean(text)).toBe(cleaned));

it.each([
  // how the phone writes 1.5, what is put in -> what the field takes
  ['1.5', '1,200', '1200'],
  ['1.5', '12,', '12'],
  ['1,5', '12,', '12.'],
  ['1,5', '12,5', '12.5'],
  ['1,5', '1,200,000', '1200000'],
])('a phone that writes "%s" reads the number "%s" as %s', (written, text, cleaned) => {
  jest.spyOn(Number.prototype, 'toLocaleString').mockReturnValue(written);
  expect(cleanNumber(text)).toBe(cleaned);
});

it.each([
  // keyboard, what was there, what is put in -> what the field takes, and what it says
  ['default', '', '苏州工业园区12栋', '苏州工业园区', ['最多6字']],
  ['default', '工业区12栋', '工业园区12栋', '工业区12栋', ['最多6字']],
  ['default', '', '苏州工业园😀', '苏州工业园', ['最多6字']],
  ['default', '苏州工业😀', '苏州工业😁😀', '苏州工业😀', ['最多6字']],
  ['default', '苏州工业园区12栋', '苏州工业园区12', '苏州工业园区12', []],
  ['email-address', '', 'a@b.com', '', ['最多6位']],
  ['number-pad', '', '549 913', '549913', []],
] as const)('a field with the keyboard "%s" and "%s" that gets "%s" takes "%s"', (keyboardType, before, typed, taken, told) => {
  jest.replaceProperty(layout, 'isIOS', false);
  const onChange = jest.fn();
  render(<FormInput label="电话" maxLength={6} keyboardType={keyboardType} defaultValue={before} onChange={onChange} />);
  // The platform would cut without a word.
  expect(field().props.maxLength).toBeUndefined();
  fireEvent.changeText(field(), typed);
  expect([field().props.value, tips]).toEqual([taken, told]);
  expect(onChange.mock.calls.flat()).toEqual(taken === before ? [] : [taken]);
});

it('lets a word be composed at the limit of an iPhone’s field, and cuts what is too long when that is left', () => {
  const onChange = jest.fn();
  const row = () => <FormInput label="电话" maxLength={3} defaultValue={onChange.mock.lastCall?.[0] ?? '水泥'} onChange={onChange} />;
  render(row());
  const type = (text: string) => {
    fireEvent.changeText(field(), text);
    screen.rerender(row());
  };
  type('水泥chang');
  expect(field()).toHaveProp('value', '水泥chang');
  type('水泥厂');
  expect([field().props.value, onChange.mock.lastCall]).toEqual(['水泥厂', ['水泥厂']]);
  expect(tips).toEqual(['最多3字']);
  type('水泥厂家');
  fireEvent(field(), 'blur');
  expect([field().props.value, onChange.mock.lastCall]).toEqual(['水泥厂', ['水泥厂']]);
});
