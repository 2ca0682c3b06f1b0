import { render, screen, waitFor } from '@testing-library/react-native';
import { useEffect, useState } from 'react';
import { Text } from 'react-native';

import { msg } from '../core/msg';
import { findPlaceBy } from '../core/pages';
import { onDemand } from './overlays';

const Count = () => {
  const [count, setCount] = useState(0);
  useEffect(() => {
    msg.on('purchaseNum:num', setCount);
    return () => msg.off('purchaseNum:num', setCount);
  }, []);
  return <Text>{count}</Text>;
};

test('an overlay gets the events that came before its code, and a later one after a failed load', async () => {
  const tips = jest.fn();
  msg.on('app:tip', tips);
  const load = jest.fn().mockRejectedValueOnce(new Error('offline')).mockResolvedValue(Count);
  const Overlay = onDemand(['purchaseNum:num'], load);
  render(<Overlay />);
  expect(load).not.toHaveBeenCalled();
  msg.emit('purchaseNum:num', 1);
  await waitFor(() => expect(tips).toHaveBeenCalledTimes(1));
  msg.emit('purchaseNum:num', 2);
  msg.emit('purchaseNum:num', 3);
  await screen.findByText('3');
  expect(load).toHaveBeenCalledTimes(2);
  msg.off('app:tip', tips);
});

test.each([
  ['what the page left has asked for', false, '0'],
  ['what concerns every page', true, '7'],
])('an overlay whose code comes after a move: %s', async (_, isForAll, shown) => {
  let place = 'GoodsDetail';
  findPlaceBy(() => place);
  const Overlay = onDemand(['purchaseNum:num'], () => Promise.resolve(Count), isForAll);
  render(<Overlay />);
  msg.emit('purchaseNum:num', 7);
  place = 'Main';
  await screen.findByText(shown);
});
