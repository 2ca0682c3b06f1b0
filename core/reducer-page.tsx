import {
  createContext,
  memo,
  useContext,
  useLayoutEffect,
  useMemo,
  useState,
  useSyncExternalStore,
  type ComponentType,
  type Context,
  type FC,
} from 'react';

import { applicationStore } from './application-store';
import { openedOf } from './opened-pages';
import { useFreshInit, useParams, useVisit, type Opening } from './page';
import { commandsOf, type Commands, type PageAction, type Parts, type StatesOf } from './reducer-parts';
import { keeper } from './selection';
import { Visit, type VisitCalls } from './visit';

export { part } from './reducer-parts';

/**
 * A page that keeps its state in the application store, under its name followed by "Main", or by the name of each
 * part. `actions` takes the page's operations and gives the page with the hooks for its components:
 *
 *   const { page, usePage, useActions } = reducerPage('GrouponRule', { main: part(initial) }).actions((run, state) => ({ … }));
 */
export function reducerPage<P extends Parts>(name: string, parts: P) {
  type States = StatesOf<P>;
  const { store2Props, open } = openedOf(name, parts);

  type Run = Commands<P> & VisitCalls;

  /** Gives a function that builds the operations over a dispatch. */
  const getActionProxy =
    <A extends object>(operations: (run: Run, state: () => States) => A) =>
    (dispatch: (action: PageAction) => void, state: () => object = store2Props, visit: VisitCalls = new Visit()): A =>
      operations({ ...callsOf(visit), ...commandsOf(name, parts, dispatch) }, state as () => States);

  function actions<A extends object>(operations: (run: Run, state: () => States) => A) {
    const PageContext = createContext<{ actions: A; state: () => States } | null>(null);
    const OpeningContext = createContext<Opening | null>(null);
    const useThisPage = <T,>(context: Context<T | null>): T => {
      const found = useContext(context);
      if (!found) throw new Error(`This component belongs on the page ${name}`);
      return found;
    };

    return {
      /**
       * The page itself. `start` runs once it is there, with its operations and route parameters; as with `useInit`, it
       * answers false when the page can't be shown. `renew` runs whenever the page is on top again.
       */
      page<Props extends object, Params extends object>(
        Page: ComponentType<Props>,
        start: (actions: A, params: Readonly<Params>) => unknown,
        renew: (actions: A, params: Readonly<Params>) => unknown = () => undefined,
      ): FC<Props> {
        // What the page's components read redraws them, not how far the page has come. The page itself is drawn within the
        // memo: React never renews `useEffectEvent` in a component that is one.
        const Content = memo((props: object) => <Page {...(props as Props)} />) as unknown as ComponentType<Props>;
        return function ReducerPage(props) {
          const [opened] = useState(open);
          const [visit] = useState(() => new Visit());
          const [own] = useState(() => ({
            actions: getActionProxy(operations)(opened.dispatch, opened.state, visit),
            state: opened.state as () => States,
          }));
          // Before any other effect, since those may act on the state already.
          useLayoutEffect(() => {
            opened.enter();
            return opened.leave;
          }, [opened]);
          useVisit(visit);

          const params = useParams() as Readonly<Params>;
          const { phase, retry } = useFreshInit(
            () => start(own.actions, params),
            () => renew(own.actions, params),
          );
          const opening = useMemo(() => ({ phase, retry }), [phase, retry]);
          return (
            <PageContext value={own}>
              <OpeningContext value={opening}>
                <Content {...props} />
              </OpeningContext>
            </PageContext>
          );
        };
      },

      /** Reads the page's state. The component draws again only when the value, or one in a record of values, has changed. */
      usePage<V>(select: (state: States) => V): V {
        const { state } = useThisPage(PageContext);
        const [keep] = useState(keeper);
        const read = () => keep(select(state()));
        return useSyncExternalStore(applicationStore.subscribe, read, read);
      },

      useActions: (): A => useThisPage(PageContext).actions,

      /** How far `start` has come, for the page's frame. */
      useOpening: (): Opening => useThisPage(OpeningContext),
    };
  }

  return { getActionProxy, actions };
}

const callsOf = ({ wait, ask, read, send, ifOnTop, whenOnTop, isOnTop, makeWay }: VisitCalls): VisitCalls => ({
  wait,
  ask,
  read,
  send,
  ifOnTop,
  whenOnTop,
  isOnTop,
  makeWay,
});
