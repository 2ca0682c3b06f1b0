import type { Id } from '../../api/client';
import { storeBaseController } from '../../api/stores/operations';
import { storeState, type StoreBaseResponse, type StoreState } from '../../api/stores/records';
import { config } from '../../core/config';
import type { ResponseEnvelope } from '../../core/fetch';
import { isLoginOrNotOpen } from '../../core/login-state';
import { msg } from '../../core/msg';
import type { AskOptions, VisitCalls } from '../../core/visit';
import { turnAwayBy } from '../overlay/turn-away';

type State = StoreState | undefined;
type Options = Pick<AskOptions, 'isOptional'>;

export const isOpen = (state: State): boolean => Number(state ?? storeState.open) === storeState.open;

/** Brings up the dialog that leads to the home page, unless the store is open. */
export function heedState(page: VisitCalls, state: State): void {
  if (!isOpen(state)) void turnAwayBy(page, () => msg.emit('store-close:visible', true));
}

/**
 * What the back-end answers about the store of a page: undefined while it is out of reach, null once it has refused. A
 * refusal counts as a store that isn't open.
 */
export async function askAboutStore<T extends object>(
  page: VisitCalls,
  request: Promise<ResponseEnvelope<T>>,
  stateOf: (record: T) => State = () => undefined,
  options?: Options,
): Promise<T | null | undefined> {
  const answer = await page.ask(request, { ...options, codes: 'all' });
  if (!answer) return undefined;
  const record = answer.context ?? null;
  // Granted, and says nothing.
  if (!record && answer.code === config.SUCCESS_CODE) return undefined;
  heedState(page, record ? stateOf(record) : storeState.missing);
  return record;
}

/** The store's record, also of one that isn't open. */
export function askForStore(page: VisitCalls, storeId: Id, options?: Options): Promise<StoreBaseResponse | null | undefined> {
  const { queryStore, queryStoreUnlogin } = storeBaseController;
  const request = (isLoginOrNotOpen() ? queryStore : queryStoreUnlogin).ask({ storeId });
  return askAboutStore(page, request, (store) => store.storeResponseState, options);
}

/** The same for what has no use for a store that can't be visited: null. */
export async function findStore(page: VisitCalls, storeId: Id, options?: Options): Promise<StoreBaseResponse | null> {
  const store = await askForStore(page, storeId, options);
  return store && isOpen(store.storeResponseState) ? store : null;
}
