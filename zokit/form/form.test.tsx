import { fireEvent, render, screen } from '@testing-library/react-native';

import { FormInput } from './form';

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
  ['tel', '13800000018', 0],
  [undefined, '138000000189', 1],
])('refuses a text that is too long for type %s', (type, value, calls) => {
  const onChange = jest.fn();
  render(<FormInput label="电话" type={type} maxLength={11} defaultValue="13800000018" onChange={onChange} />);
  fireEvent.changeText(field(), '138000000189');
  expect(field()).toHaveProp('value', value);
  expect(onChange).toHaveBeenCalledTimes(calls);
});
