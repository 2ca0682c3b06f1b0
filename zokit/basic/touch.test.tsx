import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { Touch } from './touch';

const pressed: string[] = [];
const names = ['删除', '设为默认', '加'];

let now = 0;
/** Taps as a phone tells of them, or clicks as a browser does. */
const tap = (name: string, after: number, where: object = {}) => {
  now += after;
  fireEvent.press(screen.getByText(name), { nativeEvent: { pageX: 200, pageY: 400, timestamp: now, ...where } });
};

test.each<[string, () => void, string[]]>([
  ['a double tap counts once, also where something else has slid under the finger', () => (tap('删除', 0), tap('设为默认', 120)), ['删除']],
  ['so does a whole series', () => (tap('删除', 0), tap('删除', 200), tap('删除', 200)), ['删除']],
  ['a later tap counts', () => (tap('删除', 0), tap('设为默认', 400)), ['删除', '设为默认']],
  ['a tap elsewhere counts', () => (tap('删除', 0), tap('设为默认', 120, { pageX: 100 })), ['删除', '设为默认']],
  ['a stepper counts all of its own', () => (tap('加', 0), tap('加', 120), tap('加', 120)), ['加', '加', '加']],
  ['but not one that was meant for what lay there before', () => (tap('删除', 0), tap('加', 120)), ['删除']],
  ['keys have no place', () => (tap('删除', 0, { detail: 0 }), tap('删除', 20, { detail: 0 })), ['删除', '删除']],
  ['a mouse tells by itself', () => (tap('删除', 0, { pointerType: 'mouse', detail: 1 }), tap('设为默认', 120, { pointerType: 'mouse', detail: 2 })), ['删除']],
])('%s', (_, act, result) => {
  pressed.length = 0;
  now += 1000;
  render(
    <>
      {names.map((name) => (
        <Touch key={name} countsAll={name === '加'} onPress={() => pressed.push(name)}>
          <Text>{name}</Text>
        </Touch>
      ))}
    </>,
  );
  act();
  expect(pressed).toEqual(result);
});
