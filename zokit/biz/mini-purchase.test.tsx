import AsyncStorage from '@react-native-async-storage/async-storage';
import { act, render, screen } from '@testing-library/react-native';

import { cache } from '../../core/cache';
import { msg } from '../../core/msg';
import { MiniPurchase } from './mini-purchase';

const shown = (count: number) => screen.findByLabelText(`购物车，${count}种商品`);

test('shows the stored count, then each one that the client hears of', async () => {
  await AsyncStorage.setItem(cache.PURCHASE_NUM, '{"purchaseNum":3}');
  render(<MiniPurchase />);
  await shown(3);
  act(() => msg.emit('purchaseNum:num', 7));
  await shown(7);
  await AsyncStorage.setItem(cache.PURCHASE_NUM, 'not JSON');
  act(() => msg.emit('purchaseNum:num', undefined as never));
  await shown(0);
});

test('a count heard while the stored one is read wins', async () => {
  await AsyncStorage.setItem(cache.PURCHASE_NUM, '{"purchaseNum":3}');
  render(<MiniPurchase />);
  act(() => msg.emit('purchaseNum:num', 7));
  await act(async () => undefined);
  await shown(7);
});
