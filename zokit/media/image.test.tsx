import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { ZOImage } from './image';

test('a picture that did not come is asked for again, more rarely each time, and then left alone', () => {
  jest.useFakeTimers();
  render(<ZOImage src="http://x.cn/a.png" alt="水泥" />);
  const picture = () => screen.queryByLabelText('水泥');
  const pass = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1000));
  for (const pause of [4, 12, 40]) {
    fireEvent(picture()!, 'error');
    expect(screen.getByLabelText('图片加载失败')).toBeTruthy();
    pass(pause - 1);
    expect(picture()).toBeNull();
    pass(1);
    expect(picture()).not.toBeNull();
  }
  fireEvent(picture()!, 'error');
  pass(600);
  expect(picture()).toBeNull();
  jest.useRealTimers();
});
