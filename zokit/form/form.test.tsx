import { fireEvent, render, screen } from '@testing-library/react-native';

import { FormInput, withoutBlanks } from './form';

const field = () => screen.getByLabelText('电话');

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
  // Nobody's number, but no reason to hide that.
  ['mobile', '', '8613', '13', ['13']],
])('a field of type %s with "%s" that gets "%s" shows "%s"', (type, before, typed, shown, told) => {
  const onChange = jest.fn();
  render(<FormInput label="电话" type={type} maxLength={11} defaultValue={before} onChange={onChange} />);
  fireEvent.changeText(field(), typed);
  expect(field()).toHaveProp('value', shown);
  expect(onChange.mock.calls.flat()).toEqual(told);
});

it('cuts a number that was copied in groups only when its blanks are out', () => {
  const onChange = jest.fn();
  render(<FormInput label="电话" maxLength={6} clean={withoutBlanks} onChange={onChange} />);
  // The platform would do it before.
  expect(field().props.maxLength).toBeUndefined();
  fireEvent.changeText(field(), '123 456 78');
  expect(onChange.mock.lastCall).toEqual(['123456']);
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
  type('水泥厂家');
  fireEvent(field(), 'blur');
  expect([field().props.value, onChange.mock.lastCall]).toEqual(['水泥厂', ['水泥厂']]);
});
