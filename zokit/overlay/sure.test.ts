import { Alert } from 'react-native';

import { msg } from '../../core/msg';
import { sendIfSure } from './sure';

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
  steps.length = 0;
  answer(place);
  const send = () => {
    steps.push('sent');
    return Promise.resolve(granted);
  };
  expect(await sendIfSure({ text: '确定删除？', send, tip: '删除成功', reload: () => steps.push('loaded'), isAlwaysReloaded })).toBe(done);
  expect(steps).toEqual(expected);
});
