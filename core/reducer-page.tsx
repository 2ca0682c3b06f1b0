import {
  createContext,
  useContext,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useState,
  useSyncExternalStore,
  type ComponentType,
  type FC,
} from 'react';

import { applicationStore } from './application-store';
import { tipped, useParams } from './page';
import { visitsOf } from './page-visits';
import { commandsOf, type Commands, type PageAction, type Parts, type StatesOf } from './reducer-parts';
import { keeper } from './selection';

export { part } from './reducer-parts';

/**
 * A page that keeps its state in the application store, under its name followed by "Main", or by the name of each
 * part. `actions` takes the page's operations and gives the page with the hooks for its components:
 *
 *   const { page, usePage, useActions } = reducerPage('GrouponRule', { main: part(initial) }).actions((run, state) => ({ … }));
 */
export function reducerPage<P extends Parts>(name: string, parts: P) {
  type States = StatesOf<P>;
  const { store2Props, open } = visitsOf(name, parts);

  /** Gives a function that builds the operations over a dispatch. */
  const getActionProxy =
    <A extends object>(operations: (run: Commands<P>, state: () => States) => A) =>
    (dispatch: (action: PageAction) => void, state: () => object = store2Props): A =>
      operations(commandsOf(name, parts, dispatch), state as () => States);

  function actions<A extends object>(operations: (run: Commands<P>, state: () => States) => A) {
    const PageContext = createContext<{ actions: A; state: () => States } | null>(null);
    const useThisPage = () => {
      const found = useContext(PageContext);
      if (!found) throw new Error(`This component belongs on the page ${name}`);
      return found;
    };

    return {
      /** The page itself. `start` runs once it is there, with its operations and route parameters. */
      page<Props extends object, Params extends object>(
        Page: ComponentType<Props>,
        start: (actions: A, params: Readonly<Params>) => unknown,
      ): FC<Props> {
        return function ReducerPage(props) {
          const [visit] = useState(open);
          const [own] = useState(() => ({
            actions: getActionProxy(operations)(visit.dispatch, visit.state),
            state: visit.state as () => States,
          }));
          // Before any other effect, since those may act on the state already.
          useLayoutEffect(() => {
            visit.enter();
            return visit.leave;
          }, [visit]);

          const params = useParams<Params>();
          const begin = useEffectEvent(async () => start(own.actions, params));
          useEffect(() => {
            begin().catch(tipped);
          }, []);

          return (
            <PageContext value={own}>
              <Page {...props} />
            </PageContext>
          );
        };
      },

      /** Reads the page's state. The component draws again only when the value, or one in a record of values, has changed. */
      usePage<V>(select: (state: States) => V): V {
        const { state } = useThisPage();
        const [keep] = useState(keeper);
        const read = () => keep(select(state()));
        return useSyncExternalStore(applicationStore.subscribe, read, read);
      },

      useActions: (): A => useThisPage().actions,
    };
  }

  return { getActionProxy, actions };
}
