import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Image } from 'react-native';

import { ZOImage } from './image';
import { PendingPictures } from './pending-pictures';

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

test.each([
  ['a decoration', undefined, [1, 1, 0]],
  ['a code', '二维码', [1, 1, 1]],
])('who draws a poster waits for %s', (_, alt, waiting) => {
  jest.useFakeTimers();
  let pending = 0;
  render(
    <PendingPictures value={(by) => (pending += by)}>
      <ZOImage src="http://x.cn/a.png" alt={alt} />
    </PendingPictures>,
  );
  const seen = [pending];
  for (const pause of [4, 12]) {
    fireEvent(screen.UNSAFE_getByType(Image), 'error');
    seen.push(pending);
    act(() => jest.advanceTimersByTime(pause * 1000 - 1));
    act(() => jest.advanceTimersByTime(1));
  }
  expect(seen).toEqual(waiting);
  jest.useRealTimers();
});
