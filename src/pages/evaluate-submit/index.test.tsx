/*
 * Runs the evaluation page against a fake back end and checks what the buyer is told and where the
 * page leads. `open` renders the page under a route with a given `queryType` and returns the list
 * of requests sent. Tests change the answers object they passed in between two presses, so the
 * same request gets another reply on the next try. Tips and route replacements land in `heard` in
 * the order they occur, and the expectations read them from there.
 */
import { NavigationRouteContext } from '@react-navigation/native';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { fakeBackEnd } from '../../../core/fake-back-end';
import { globals } from '../../../core/globals';
import { msg } from '../../../core/msg';
import EvaluateSubmit from '.';

let heard: unknown[] = [];
msg.on('app:tip', (text) => heard.push(text));
msg.on('router: replace', (target) => heard.push(target));
// The listeners look up `heard` at each message, so a fresh array here is the one they fill from
// then on.
beforeEach(() => {
  heard = [];
  globals.token = 'T';
});

const LINE = 'POST /goodsEvaluate/getGoodsAndStore';
const ADD = 'POST /goodsEvaluate/add';
const MADE = 'POST /goodsEvaluate/getEvaluate';
/**
 * With `storeTobe` 0 the form asks about the store's service as well as the goods.
 */
const line = { context: { tid: 'O1', storeTobe: 0, tradeVO: { skuId: 's', skuName: '水泥' }, storeVO: { storeName: '固蓝' } } };

function open(queryType: number, answers: Parameters<typeof fakeBackEnd>[0]) {
  const sent = fakeBackEnd(answers);
  render(
    <NavigationRouteContext value={{ key: 'k', name: 'EvaluateSubmit', params: { queryType, goodInfo: { skuId: 's', storeId: 1, tid: 'O1' } } }}>
      <EvaluateSubmit />
    </NavigationRouteContext>,
  );
  return sent;
}

test('a refused form keeps what was filled in; a granted one makes way for the evaluations', async () => {
  const answers = { [LINE]: line, [ADD]: { code: 'K-1', message: '含有敏感词' } as object };
  const sent = open(0, answers);
  // Several ratings offer four stars here; the goods rating is rendered first, so the first match
  // is the one for the goods.
  fireEvent.press((await screen.findAllByLabelText('4星'))[0]!);
  fireEvent.changeText(screen.getByLabelText('分享心得体验，给大家多点参考吧'), ' 好用');
  fireEvent.press(screen.getByText('提交'));
  await waitFor(() => expect(heard).toEqual(['含有敏感词']));

  answers[ADD] = {};
  // Pressed twice, the tick goes from unset to 1 and then to 0, which is why only the second
  // request carries `isAnonymous: 0`.
  fireEvent.press(screen.getByText('匿名评价'));
  fireEvent.press(screen.getByText('匿名评价'));
  fireEvent.press(screen.getByText('提交'));
  await waitFor(() => expect(heard.slice(1)).toEqual(['提交成功！', { routeName: 'EvaluateCenter', queryType: 0 }]));
  // The leading space is part of the expected content: the text is sent as it was typed.
  const goods = { evaluateScore: 4, evaluateContent: ' 好用', goodsInfoId: 's', orderNo: 'O1' };
  expect(sent.filter(({ to }) => to === ADD).map(({ body }) => body)).toEqual(
    [goods, { ...goods, isAnonymous: 0 }].map((goodsEvaluateAddRequest) => ({
      goodsEvaluateAddRequest,
      goodsEvaluateImageAddRequest: [],
      storeEvaluateAddRequestList: { goodsScore: null, serverScore: null, logisticsScore: null, orderNo: 'O1' },
    })),
  );
});

test('an evaluation whose answer was lost counts once it is found', async () => {
  const answers: Parameters<typeof fakeBackEnd>[0] = { [LINE]: line, [ADD]: () => Promise.reject(new TypeError('connection lost')), [MADE]: { context: {} } };
  open(0, answers);
  fireEvent.press((await screen.findAllByLabelText('4星'))[0]!);
  fireEvent.changeText(screen.getByLabelText('分享心得体验，给大家多点参考吧'), '好用');
  fireEvent.press(screen.getByText('提交'));
  await waitFor(() => expect(heard).toEqual(['网络错误']));

  // The second try is refused as already evaluated, yet the lookup now finds the same score and
  // text, so the try ends as a success.
  Object.assign(answers, { [ADD]: { code: 'K-1', message: '该商品已评价' }, [MADE]: { context: { goodsEvaluateVO: { evaluateScore: 4, evaluateContent: '好用' } } } });
  fireEvent.press(screen.getByText('提交'));
  await waitFor(() => expect(heard.slice(1)).toEqual(['提交成功！', { routeName: 'EvaluateCenter', queryType: 0 }]));
});

test('a shop that refuses the question about an evaluation that is not there yet takes the next try', async () => {
  const answers: Parameters<typeof fakeBackEnd>[0] = { [LINE]: line, [MADE]: { code: 'K-2', message: '评价不存在' } };
  open(0, answers);
  fireEvent.press((await screen.findAllByLabelText('4星'))[0]!);
  fireEvent.changeText(screen.getByLabelText('分享心得体验，给大家多点参考吧'), '好用');
  fireEvent.press(screen.getByText('提交'));
  await waitFor(() => expect(heard).toEqual(['网络错误']));
  answers[ADD] = {};
  fireEvent.press(screen.getByText('提交'));
  await waitFor(() => expect(heard.slice(1)).toEqual(['提交成功！', { routeName: 'EvaluateCenter', queryType: 0 }]));
});

test('one that is sent while its page is left is found as well', async () => {
  const made = { goodsEvaluateVO: { evaluateScore: 4, evaluateContent: '好用' } };
  const sent = open(0, { [LINE]: line, [ADD]: () => Promise.reject(new TypeError('connection lost')), [MADE]: { context: made } });
  fireEvent.press((await screen.findAllByLabelText('4星'))[0]!);
  fireEvent.changeText(screen.getByLabelText('分享心得体验，给大家多点参考吧'), '好用');
  fireEvent.press(screen.getByText('提交'));
  // Leaves before the lost answer is dealt with: the success is still told, but no replacement of
  // the route may follow.
  screen.unmount();
  await waitFor(() => expect(heard).toEqual(['提交成功！']));
  expect(sent.at(-1)).toMatchObject({ to: MADE, body: { skuId: 's', tid: 'O1' } });
});

test.each([0, 2])('without its order line the page offers a retry (%s)', async (queryType) => {
  const answers = { [LINE]: { code: 'S-000002', message: '网络超时' } as object, [MADE]: { context: {} } };
  open(queryType, answers);
  const retry = await screen.findByText('重试');
  expect([heard, screen.queryByText('提交')]).toEqual([['网络超时'], null]);
  // The answer is swapped before the retry is pressed, so the goods' name can only come from the
  // second request.
  answers[LINE] = line;
  fireEvent.press(retry);
  await screen.findByText('水泥');
});
