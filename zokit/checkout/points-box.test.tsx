/*
 * Renders the box with fixed limits and checks which text its input shows, after a new limit and
 * after typing.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { PointsBox } from './points-box';

test('the points in sight are those that are used, also when less is left to pay than they were typed for', () => {
  // The typed text stays 3000 throughout: under 4000 it fits, under 1000 the input is cut to 1000.
  const box = (most: number) => (
    <PointsBox held={5000} most={most} isOn typed="3000" used={Math.min(3000, most)} onSwitch={() => {}} onType={() => {}} />
  );
  render(box(4000));
  expect(screen.getByLabelText('使用积分数')).toHaveProp('value', '3000');
  screen.rerender(box(1000));
  expect(screen.getByLabelText('使用积分数')).toHaveProp('value', '1000');
});

test.each([
  ['１００', '100', false],
  ['12a', '12a', true],
  ['9999', '5000', false],
])('"%s" counts as %s, and is called wrong: %s', (text, taken, isWrong) => {
  // The typed text has to come back as a prop, since the alert is judged by that prop.
  const Box = () => {
    const [typed, setTyped] = useState('');
    return <PointsBox held={5000} most={5000} isOn typed={typed} used={0} onSwitch={() => {}} onType={setTyped} />;
  };
  render(<Box />);
  fireEvent.changeText(screen.getByLabelText('使用积分数'), text);
  expect(screen.getByLabelText('使用积分数')).toHaveProp('value', taken);
  expect(screen.queryByRole('alert') !== null).toBe(isWrong);
});
