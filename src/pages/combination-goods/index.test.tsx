/*
 * Plays a purchase that the back end refuses, and checks that the page then reads its suits again
 * and opens the first one left.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { fakeBackEnd } from '../../../core/fake-back-end';
import { globals } from '../../../core/globals';
import CombinationGoods from '.';

const suit = (marketingId: number, marketingName: string) => ({
  marketingSuitsGoodsInfoDetailVO: { marketingId, marketingName },
  suitsRelationGoodsInfoVOList: [{ goodInfoId: 's', goodsInfoName: `${marketingName}的商品` }],
});
const suits = (...all: ReturnType<typeof suit>[]) => ({ context: { marketingMoreGoodsInfoResponseList: all } });

test('a suit that is over when somebody wants it makes way, and another one is open', async () => {
  globals.token = 'token';
  // The ids are 0, 1 and 2, so the first suit also shows that an id of 0 counts as one.
  const [first, second, third] = ['防水套装', '管材套装', '样板间套装'].map((name, id) => suit(id, name));
  const answers: Parameters<typeof fakeBackEnd>[0] = {
    'POST /marketing/getMoreSuitsInfo': suits(first!, second!, third!),
    'POST /trade/suit-buy': { code: 'K-1', message: '套餐已结束' },
  };
  fakeBackEnd(answers);
  render(<CombinationGoods />);
  // The first suit is open and bears the other label, so the first button found here belongs to
  // the second.
  fireEvent.press((await screen.findAllByLabelText('展开'))[0]!);
  await screen.findByText('管材套装的商品');
  answers['POST /marketing/getMoreSuitsInfo'] = suits(first!, third!);
  fireEvent.press(screen.getByText('立即购买'));
  await screen.findByText('防水套装的商品');
  await waitFor(() => expect(screen.queryByText('管材套装')).not.toBeOnTheScreen());
});
