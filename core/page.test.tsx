/*
 * Runs the page hooks in a real stack navigator with two screens, `List` and `Detail`, and checks
 * what they report as pages are covered, uncovered, refused or opened again. The test components
 * write what happens to them into the shared list `seen`; tests move with `go`, send events with
 * `msg.emit`, and compare the list. Strict mode draws components and starts effects twice, so
 * drawings are compared by their last or distinct entries, while callbacks are counted exactly.
 * `globals` outlives a test, so a test that logs a customer in logs out at its end.
 */
import {
  CommonActions,
  NavigationContainer,
  StackActions,
  StackRouter,
  createNavigationContainerRef,
  createNavigatorFactory,
  useNavigationBuilder,
  type ParamListBase,
} from '@react-navigation/native';
import { act, render } from '@testing-library/react-native';
import { StrictMode, type ReactNode } from 'react';

import { onBackPress } from '../platform/back-button';
import { globals } from './globals';
import { msg } from './msg';
import { tipped, useBackPress, useFreshInit, useInit, useMsg, useOnTop, useParams, useShown, useShownAgain, useUncovered, type Opening } from './page';

/**
 * Jest lifts `jest.mock` above the imports and lets its factory refer to outside variables only if
 * their names begin with `mock`. The array is first touched when a handler is registered, by which
 * time it exists.
 */
const mockPresses: (() => boolean)[] = [];
jest.mock('../platform/back-button', () => ({
  onBackPress: (handler: () => boolean) => {
    mockPresses.push(handler);
    return () => mockPresses.splice(mockPresses.indexOf(handler), 1);
  },
}));
/** The youngest handler is asked first, as phones do. */
const pressBack = () => [...mockPresses].reverse().some((handler) => handler());

// Draws every page of the stack, the covered ones too, as the client's navigator does.
const Stack = createNavigatorFactory((props: { children: ReactNode }) => {
  const { state, descriptors, render: draw } = useNavigationBuilder(StackRouter, props as never);
  return draw(<>{state.routes.map(({ key }) => descriptors[key]!.render())}</>);
})();

const seen: string[] = [];
beforeEach(() => {
  seen.length = 0;
  mockPresses.length = 0;
});

const nav = createNavigationContainerRef<ParamListBase>();
const go = (action: Parameters<typeof nav.dispatch>[0]) => act(() => nav.dispatch(action));

function open(List: () => ReactNode, Detail: () => ReactNode = () => null) {
  return render(
    <StrictMode>
      <NavigationContainer ref={nav}>
        <Stack.Navigator>
          <Stack.Screen name="List" component={List} />
          <Stack.Screen name="Detail" component={Detail} />
        </Stack.Navigator>
      </NavigationContainer>
    </StrictMode>,
  );
}

it('tells a going back from a move that returns to the page', () => {
  open(() => {
    seen.push(useOnTop(() => seen.push('returned')).isOnTop ? 'on top' : 'covered');
    return null;
  });
  const after = (action: Parameters<typeof go>[0]) => {
    seen.length = 0;
    go(action);
    return [seen.includes('returned'), seen.filter((event) => event !== 'returned').at(-1)];
  };
  expect(after(CommonActions.setParams({ tab: 2 }))).toEqual([false, 'on top']);
  expect(after(StackActions.push('Detail'))).toEqual([false, 'covered']);
  expect(after(StackActions.pop())).toEqual([false, 'on top']);
  go(StackActions.push('Detail'));
  // `popTo` hands `List` a new parameter object while it is covered, and both together make a
  // return. The `pop` above left the old object in place, so it counted as going back.
  expect(after(StackActions.popTo('List', {}))).toEqual([true, 'on top']);
});

it('tells a page when it is covered and when it is shown again', () => {
  open(() => {
    seen.push(useShown() ? 'shown' : 'covered');
    useShownAgain(() => seen.push('again'));
    return null;
  });
  expect(new Set(seen)).toEqual(new Set(['shown']));
  seen.length = 0;
  go(StackActions.push('Detail'));
  expect(new Set(seen)).toEqual(new Set(['covered']));
  seen.length = 0;
  go(StackActions.pop());
  expect(seen.filter((event) => event === 'again')).toHaveLength(1);
  expect(seen.at(-1)).toBe('shown');
  // After hours in another app.
  act(() => msg.emit('page:outdated'));
  expect(seen.filter((event) => event === 'again')).toHaveLength(2);
});

it('tells a page once that it is to bring itself up to date', () => {
  open(() => {
    useUncovered(() => seen.push('uncovered'));
    return null;
  });
  const after = (action: Parameters<typeof go>[0]) => {
    seen.length = 0;
    go(action);
    return seen.length;
  };
  expect(seen).toEqual([]);
  expect(after(StackActions.push('Detail'))).toBe(0);
  expect(after(StackActions.pop())).toBe(1);
  go(StackActions.push('Detail'));
  // Focus and parameters change in one move, yet the hook runs once. The next `popTo` finds the
  // page on top already, and its new parameters alone are enough.
  expect(after(StackActions.popTo('List', {}))).toBe(1);
  expect(after(StackActions.popTo('List', {}))).toBe(1);

  seen.length = 0;
  act(() => msg.emit('page:outdated'));
  expect(seen).toEqual(['uncovered']);
  go(StackActions.push('Detail'));
  act(() => msg.emit('page:outdated'));
  expect(seen).toEqual(['uncovered']);
});

it('asks only the page on top about the back button, before the client itself', () => {
  // Registered before any page, so it is asked last; `push` returns the new length, so it answers
  // true.
  onBackPress(() => !!seen.push('client'));
  const page = (name: string, answer: boolean) =>
    function Page() {
      useBackPress(() => {
        seen.push(name);
        return answer;
      });
      return null;
    };
  open(page('list', false), page('detail', true));
  pressBack();
  expect(seen).toEqual(['list', 'client']);
  go(StackActions.push('Detail'));
  seen.length = 0;
  pressBack();
  // `detail` answers true, which ends the round before `list` or the client is asked.
  expect(seen).toEqual(['detail']);
});

it('starts a page once, with its parameters', () => {
  open(
    () => null,
    () => {
      const { id = 'none' } = useParams<{ id?: string }>();
      useInit(() => seen.push(`init ${id}`));
      return null;
    },
  );
  go(StackActions.push('Detail', { id: 'a' }));
  go(StackActions.push('Detail'));
  // Two pushes make two pages, each with its own parameters. Strict mode repeats the layout
  // effect, but `hasRun` keeps the second pass from starting the page again.
  expect(seen).toEqual(['init a', 'init none']);
});

it('loads a visitor’s page again for a customer once it is on top, and nobody else’s', () => {
  open(() => {
    const { phase } = useInit(() => void seen.push(`init ${globals.customerId}`));
    seen.push(phase);
    return null;
  });
  const become = (customerId: string) =>
    act(() => {
      globals.customerId = customerId;
      msg.emit('customer:changed');
    });
  go(StackActions.push('Detail'));
  seen.length = 0;
  become('a');
  // The covered page neither loads nor takes note of the customer, so the comparison on focus
  // still finds a visitor before `a`.
  expect(seen).toEqual([]);
  go(StackActions.pop());
  expect(seen.filter((event) => event !== 'ready')).toEqual(['init a']);
  seen.length = 0;
  // The shop has ended the login, and the same customer is back.
  become('');
  become('a');
  // Another customer gets another page, which the route sees to.
  become('b');
  // An empty customer leaves the remembered `a` alone, so the second `a` is no change. `b` is one,
  // but `hadNone` is then false and `useInit` does not load.
  expect(seen).toEqual([]);
  become('');
});

it('offers a retry when the page can’t be shown, and keeps what is shown already', async () => {
  let answer = false;
  let opening: Opening | undefined;
  open(() => {
    opening = useInit(async () => answer);
    return null;
  });
  await act(async () => {});
  expect(opening!.phase).toBe('failed');
  answer = true;
  await act(() => opening!.retry());
  expect(opening!.phase).toBe('ready');
});

it('tries again on the way back what has failed, and else brings it up to date', async () => {
  let answer = false;
  let phase = '';
  open(() => {
    phase = useFreshInit(
      async () => (seen.push('load'), answer),
      () => void seen.push('renew'),
    ).phase;
    return null;
  });
  const comeBack = async () => {
    go(StackActions.push('Detail'));
    await act(async () => nav.dispatch(StackActions.pop()));
  };
  await act(async () => {});
  expect(phase).toBe('failed');
  answer = true;
  await comeBack();
  expect(phase).toBe('ready');
  await comeBack();
  // On the first way back the phase is still `failed`, so `useInit` loads again and `renew` is
  // passed over; on the second it is `ready`, so `renew` alone runs.
  expect(seen).toEqual(['load', 'load', 'renew']);
});

it('asks by itself for what the end of a login has kept from the page', async () => {
  let phase = '';
  const become = (customerId: string) =>
    act(async () => {
      globals.customerId = customerId;
      msg.emit('customer:changed');
    });
  globals.customerId = 'a';
  open(() => {
    // The first call finds one entry and answers false, the second finds two and answers true.
    phase = useInit(async () => (seen.push(`init ${globals.customerId}`), seen.length > 1)).phase;
    return null;
  });
  await become('');
  expect([phase, seen]).toEqual(['failed', ['init a']]);
  await become('a');
  // The same customer is no new one to `useNewCustomer`, so this second load comes from
  // `useNextLogin` alone.
  expect([phase, seen]).toEqual(['ready', ['init a', 'init a']]);
  await become('');
});

it('asks as a visitor for what was refused along with a login that has lapsed', async () => {
  let phase = '';
  globals.token = 'lapsed';
  open(() => {
    phase = useInit(async () => {
      seen.push(`as ${globals.token || 'visitor'}`);
      if (!globals.token) return true;
      // Dropping the token during the call makes `useInit` see another token than it started with
      // and ask once more; with the token unchanged, the refusal would have stood.
      globals.token = '';
      return false;
    }).phase;
    return null;
  });
  await act(async () => {});
  expect([phase, seen]).toEqual(['ready', ['as lapsed', 'as visitor']]);
});

it('takes a refusal that the user has seen, but no fault of our own', () => {
  expect(() => tipped({ code: 'K-000001', message: 'refused' })).not.toThrow();
  expect(() => tipped(new TypeError('fault'))).toThrow('fault');
});

it('listens to the message bus while the page is there, always with its latest handler', () => {
  const Page = ({ name }: { name: string }) => {
    useMsg('purchase:refresh', () => seen.push(name));
    return null;
  };
  const page = render(<Page name="first" />);
  page.rerender(<Page name="second" />);
  msg.emit('purchase:refresh');
  page.unmount();
  msg.emit('purchase:refresh');
  // The event name stays the same, so the redraw keeps the listener, which calls the newest
  // handler. After unmounting it is gone, or `second` would stand here twice.
  expect(seen).toEqual(['second']);
});
