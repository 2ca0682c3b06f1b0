/*
 * Runs the confirm-and-send helpers against a mocked `Alert.alert`, where the place of a button in
 * the array stands for the user's choice. The table cases press at once and compare the shared
 * `steps` log, which the tip listener, `send` and `reload` all write to, so order counts as much
 * as content. The second group leaves its dialogs open and moves a fake page place, because an
 * answer only counts on the page where the question was asked.
 */
import { Alert } from 'react-native';

import { msg } from '../../core/msg';
import { findPlaceBy } from '../../core/pages';
import { Visit } from '../../core/visit';
import { isSure, sendIfSure } from './sure';
import { turnAway } from './turn-away';

const steps: string[] = [];
msg.on('app:tip', (text) => steps.push(text));

/** The place of the button that the user presses. */
const answer = (place: number) =>
  jest.spyOn(Alert, 'alert').mockImplementation((_title, _text, buttons) => buttons?.[place]?.onPress?.());

test.each([
  ['does nothing unless the user agrees', 0, {}, false, []],
  ['stops at a refusal', 1, null, false, ['sent']],
  ['reloads after a refusal where that is wanted', 1, null, false, ['sent', 'loaded'], true],
  ['tells of the success and reloads', 1, {}, true, ['sent', '删除成功', 'loaded']],
])('%s', async (_, place, granted, done, expected, isAlwaysReloaded = false) => {
  // All rows share one log, so it is emptied in place before each of them.
  steps.length = 0;
  answer(place);
  const send = () => {
    steps.push('sent');
    return Promise.resolve(granted);
  };
  expect(await sendIfSure({ text: '确定删除？', send, tip: '删除成功', reload: () => steps.push('loaded'), isAlwaysReloaded })).toBe(done);
  expect(steps).toEqual(expected);
});

describe('another page comes on top', () => {
  let place = 'A';
  const followers = new Set<() => void>();
  findPlaceBy(
    () => place,
    (changed) => {
      followers.add(changed);
      return () => followers.delete(changed);
    },
  );
  const moveTo = (next: string) => {
    place = next;
    // Goes through a copy, because a Set also visits what is added during the loop: a follower
    // that subscribes again while it is told would be called twice for one move.
    for (const changed of [...followers]) changed();
  };
  /** A phone's dialog stays until a button is pressed. */
  const pressLast = (place: number) => (Alert.alert as jest.Mock).mock.lastCall[2][place].onPress();

  test('a late yes counts as a no', async () => {
    moveTo('A');
    const alert = jest.spyOn(Alert, 'alert').mockReset().mockImplementation(() => undefined);
    const answers = [isSure({ text: '取消订单 A？' }), isSure({ text: '取消订单 A？' })];
    // The last call belongs to the second question, which gets its yes while still at A and so
    // answers true. The first gets its yes only after the move to B and answers false.
    pressLast(1);
    moveTo('B');
    alert.mock.calls[0]![2]![1]!.onPress!();
    expect(await Promise.all(answers)).toEqual([false, true]);
  });

  test('a refusal leads away from its own page only, and is there again on the way back', () => {
    moveTo('A');
    const alert = jest.spyOn(Alert, 'alert').mockReset().mockImplementation(() => undefined);
    const page = new Visit();
    const leave = jest.fn();
    // This promise never resolves, so awaiting it would hang the test.
    void turnAway(page, { text: '商品已失效', fn: leave });
    page.cover();
    moveTo('B');
    pressLast(0);
    expect([alert.mock.calls.length, leave.mock.calls.length]).toEqual([1, 0]);
    moveTo('A');
    page.uncover();
    pressLast(0);
    expect([alert.mock.calls.length, leave.mock.calls.length]).toEqual([2, 1]);
    // After the visit has ended, one more move must not bring the dialog up a third time.
    page.end();
    moveTo('C');
    expect(alert).toHaveBeenCalledTimes(2);
  });
});
