import { render, screen } from '@testing-library/react-native';

import { PointsBox } from './points-box';

test('the points in sight are those that are used, also when less is left to pay than they were typed for', () => {
  const box = (most: number) => (
    <PointsBox held={5000} most={most} isOn typed="3000" used={Math.min(3000, most)} onSwitch={() => {}} onType={() => {}} />
  );
  render(box(4000));
  expect(screen.getByLabelText('使用积分数')).toHaveProp('value', '3000');
  screen.rerender(box(1000));
  expect(screen.getByLabelText('使用积分数')).toHaveProp('value', '1000');
});
