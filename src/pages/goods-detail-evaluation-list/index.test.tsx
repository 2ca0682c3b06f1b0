import { NavigationRouteContext } from '@react-navigation/native';
import { fireEvent, render, screen } from '@testing-library/react-native';

import { fakeBackEnd } from '../../../core/fake-back-end';
import { globals } from '../../../core/globals';
import { msg } from '../../../core/msg';
import GoodsDetailEvaluationList from '.';

const evaluation = { evaluateId: 'e', goodsInfoId: 's', isAnonymous: 1, customerName: '周建国', evaluateScore: 5, goodNum: 4 };
const rows = { context: { goodsEvaluateVOPage: { content: [evaluation] } } };
const praised = { context: { customerGoodsEvaluatePraiseVO: { id: 'p', goodsEvaluateId: 'e' } } };
const PRAISE = 'POST /customergoodsevaluatepraise/add';
const FRESH = 'POST /goodsEvaluate/getCustomerGoodsEvaluate';

async function open(answers: Parameters<typeof fakeBackEnd>[0]) {
  const sent = fakeBackEnd({ 'POST /goodsDetailEvaluate/evaluatePage': rows, 'POST /goodsDetailEvaluate/evaluatePageLogin': rows, 'GET /vas/setting/list': {}, ...answers });
  render(
    <NavigationRouteContext value={{ key: 'k', name: 'GoodsDetailEvaluationList', params: { goods: 'g' } }}>
      <GoodsDetailEvaluationList />
    </NavigationRouteContext>,
  );
  await screen.findByText('匿名');
  return sent;
}

test.each([
  ['as the shop counts', [9, 8], ['点赞 9', '点赞 8']],
  ['by one where the shop does not tell', [], ['点赞 5', '点赞 4']],
])('a praise counts %s, and can be taken back', async (_, counts, labels) => {
  globals.token = 'T';
  const answers = [praised, {}];
  const fresh = () => (counts.length ? { context: { ...evaluation, goodNum: counts.shift() } } : { code: 'S-000002' });
  await open({ [PRAISE]: () => answers.shift()!, [FRESH]: fresh });
  fireEvent.press(screen.getByLabelText('点赞 4'));
  const button = await screen.findByLabelText(labels[0]!);
  expect(button.props).toMatchObject({ 'aria-pressed': true });
  fireEvent.press(button);
  expect((await screen.findByLabelText(labels[1]!)).props).toMatchObject({ 'aria-pressed': false });
});

test('a visitor logs in first', async () => {
  globals.token = '';
  const asked = jest.fn();
  msg.on('loginModal:toggleVisible', asked);
  const sent = await open({});
  fireEvent.press(screen.getByLabelText('点赞 4'));
  await screen.findByLabelText('点赞 4');
  expect([asked.mock.calls.length, sent.some(({ to }) => to === PRAISE)]).toEqual([1, false]);
});
