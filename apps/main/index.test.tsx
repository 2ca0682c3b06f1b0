/*
 * Renders the whole home page against a faked back end and checks where presses lead, by the
 * messages on msg instead of a real router. The listener that fills moves is registered once for
 * all tests, so the array is emptied before each of them.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import Main from '.';

const moves: object[] = [];
msg.on('router: goToNext', (move) => moves.push(move));
beforeEach(() => {
  moves.length = 0;
  // Makes the store forget the floors that the test before has shown.
  msg.emit('customer:changed');
});

const settle = () => act(() => new Promise((resolve) => setTimeout(resolve, 20)));
const goods = (bitTitle: string, extend1?: string) => ({ androidUrl: bitTitle, imgUrl: '', bitTitle, goodsPrice: '12.5', extend1 });

test('floors show the place and price of their goods, whatever operators have filled in, and lead to them', async () => {
  // Only the first has a priceNegotiable of true, hence one 价格面议 and three prices below.
  const list = [goods('面议', '{"priceNegotiable":true}'), goods('定价', '{"priceNegotiable":false}'), goods('未填'), goods('误填', '面议')];
  fakeBackEnd({ 'POST /showcase/appIndex': { context: { APP_INDEX_FLOOR1: { caseName: '热销', list }, APP_INDEX_FLOOR3: { caseName: '空' } } } });
  render(<Main />);
  await settle();
  screen.getByText('空');
  // TOP and the number are separate children of one Text, so they are joined before the
  // comparison.
  expect(screen.getAllByText(/^TOP\d$/).map(({ children }) => children.join(''))).toEqual(['TOP1', 'TOP2', 'TOP3', 'TOP4']);
  expect([screen.getAllByText('价格面议').length, screen.getAllByText('¥12.5').length]).toEqual([1, 3]);
  fireEvent.press(screen.getByText('误填'));
  expect(moves).toEqual([{ routeName: 'GoodsDetail', skuId: '误填' }]);
});

test('a visitor gets to the orders after the login, a buyer at once', async () => {
  fakeBackEnd({});
  let logIn = (): void => {};
  msg.on('loginModal:toggleVisible', (payload) => (logIn = payload!.callBack!));
  render(<Main />);
  await settle();
  fireEvent.press(screen.getByText('查报单'));
  expect(moves).toEqual([]);
  // Stands in for a finished login by running the callback that the modal was given.
  logIn();
  globals.token = 'T';
  fireEvent.press(screen.getByText('去要货'));
  expect(moves).toEqual([
    { routeName: 'OrderList', tabKey: '1' },
    { routeName: 'OrderList', tabKey: '2' },
  ]);
});
