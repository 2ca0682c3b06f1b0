/*
 * Renders the whole list page against a faked back end, to test two moments at which it must fetch
 * its goods again: after a login, and on coming back from another page. Each test changes the
 * outside state first and then sends the event that the page listens to.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';

import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import DistributionGoodsList from '.';

test('a visitor who logs in on the page gets its goods', async () => {
  const content = [{ id: 'a', goodsInfo: { goodsInfoId: 'a', goodsInfoName: '石英砂', stock: 5, marketPrice: 12 } }];
  fakeBackEnd({ 'POST /goods/shop/add-distributor-goods': { context: { esGoodsInfoPage: { content } } } });
  render(<DistributionGoodsList />);
  await screen.findByText('没有搜到任何商品');
  // The login has to be in place before the event goes out, as the page works out its url from it
  // when it renders again.
  Object.assign(globals, { token: 'T', customerId: 'C' });
  await act(async () => msg.emit('customer:changed'));
  await screen.findByText('石英砂');
});

test('a count that was changed on the purchase list is the one that the next press goes on from', async () => {
  Object.assign(globals, { token: 'T', customerId: 'C' });
  const heard: Record<string, () => void> = {};
  const addListener = (event: string, listener: () => void) => {
    // Several parts may listen to the same event, so a new listener is chained behind the earlier
    // ones instead of replacing them.
    const others = heard[event];
    heard[event] = () => (others?.(), listener());
    return () => undefined;
  };
  let buyCount = 1;
  // The answer is a function so that buyCount is read at each request: 1 at first, 60 after the
  // change.
  fakeBackEnd({
    'POST /goods/shop/add-distributor-goods': () => ({
      context: { esGoodsInfoPage: { content: [{ id: 'a', goodsInfo: { goodsInfoId: 'a', goodsInfoName: '石英砂', stock: 99, marketPrice: 12, buyCount } }] } },
    }),
  });
  render(
    <NavigationContext value={{ isFocused: () => true, addListener } as never}>
      <DistributionGoodsList />
    </NavigationContext>,
  );
  await screen.findByLabelText('数量 1');
  buyCount = 60;
  // Leaving and returning are two separate acts, so that the effects of the blur are done before
  // the focus arrives.
  await act(async () => heard.blur!());
  await act(async () => heard.focus!());
  await screen.findByLabelText('数量 60');
});
