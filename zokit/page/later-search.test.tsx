/*
 * Plays a search page that is covered and uncovered again, with a fake navigation object whose
 * focus and blur the test fires by hand.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react-native';

import { tellSearch, useLaterSearch } from './later-search';

test('a covered search page goes on from the words that were searched for since, in its own kind', () => {
  const listeners: Record<string, () => void> = {};
  let isOnTop = true;
  const page = { isFocused: () => isOnTop, addListener: (event: string, listener: () => void) => (listeners[event] = listener) && (() => undefined) };
  const turn = (event: 'focus' | 'blur') =>
    act(() => {
      // Set before the listener runs, so that `isFocused` already agrees with the event.
      isOnTop = event === 'focus';
      listeners[event]!();
    });
  const take = jest.fn();
  renderHook(() => useLaterSearch((kind) => kind === 'goods', take), {
    wrapper: ({ children }) => <NavigationContext value={page as never}>{children}</NavigationContext>,
  });
  // Words told while the page is on top are not handed back to it.
  tellSearch('goods', '砂');
  turn('blur');
  turn('focus');
  expect(take).not.toHaveBeenCalled();
  turn('blur');
  tellSearch('goods', '水泥');
  // Comes later but is of another kind, so it must not displace the goods search.
  tellSearch('supplier', '恒信');
  turn('focus');
  // A second round without a new search must not take the same words again.
  turn('blur');
  turn('focus');
  expect(take.mock.calls).toEqual([['水泥']]);
});
