/*
 * Tests the message actions against a faked back end, watching navigation and tips through the
 * events they send.
 */
import type { AppMessageVO } from '../../../api/messages/records';
import { fakeBackEnd } from '../../../core/fake-back-end';
import { msg } from '../../../core/msg';
import { Visit } from '../../../core/visit';
import { messageActions } from './messages';

const moves: unknown[] = [];
const tips: string[] = [];
msg.on('router: goToNext', (move) => moves.push(move));
msg.on('app:tip', (text) => tips.push(text));

const message = (isRead: number, routeParam: string) => ({ appMessageId: 'm1', isRead, routeParam }) as AppMessageVO;
const renew = jest.fn();

function open() {
  // Emptied in place, because the listeners above are registered once and keep pushing into these
  // same arrays.
  moves.length = tips.length = 0;
  renew.mockClear();
  const actions = messageActions(new Visit());
  actions.keepRenew(undefined, renew);
  return actions;
}

test('a message leads on before anybody knows that it was read', async () => {
  // Takes over the request's resolve, so the test decides when the shop answers.
  let answer = (_: object) => {};
  const sent = fakeBackEnd({ 'PUT /appMessage/setMessageRead/m1': () => new Promise((resolve) => (answer = resolve)) });
  const { openMessage } = open();
  openMessage(message(0, '{"type":9,"node":2,"id":"O1"}'));
  // The move is there although the request is still open.
  expect(moves).toEqual([{ routeName: 'OrderDetail', oId: 'O1' }]);
  answer({});
  await new Promise((resolve) => setTimeout(resolve, 10));
  expect(renew).toHaveBeenCalledTimes(1);

  // Already read, so no second request is sent; its text is no valid JSON, so it leads nowhere and
  // gives no tip.
  openMessage(message(1, '{type:9'));
  expect([sent.length, moves.length, tips]).toEqual([1, 1, []]);
});

test('a refused deletion tells why, and a message that is gone already leaves the list', async () => {
  fakeBackEnd({ 'DELETE /appMessage/delete/m1': { code: 'K-1', message: '消息不存在' } });
  await open().deleteMessage('m1');
  // The refusal gives one tip, and the list is renewed once despite it.
  expect([tips, renew.mock.calls.length]).toEqual([['消息不存在'], 1]);
});
