import { AppState, type AppStateStatus } from 'react-native';

import { msg } from '../core/msg';
import { listenForReturn } from './away';

test('pages are brought up to date after a longer absence only', () => {
  jest.useFakeTimers();
  let turn = (_: AppStateStatus) => {};
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    turn = listener as typeof turn;
    return { remove: () => undefined } as never;
  });
  const onOutdated = jest.fn();
  msg.on('page:outdated', onOutdated);
  listenForReturn();
  const beAway = (seconds: number) => {
    turn('inactive');
    turn('background');
    jest.advanceTimersByTime(seconds * 1000);
    turn('active');
    jest.runAllTimers();
    return onOutdated.mock.calls.length;
  };
  expect([beAway(20), beAway(90), beAway(20)]).toEqual([0, 1, 1]);
});
