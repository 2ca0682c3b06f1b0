import type { Id } from '../../api/client';
import { storeBaseController } from '../../api/stores/operations';
import { storeState, type StoreBaseResponse } from '../../api/stores/records';
import { isLoginOrNotOpen } from '../../core/login-state';
import { msg } from '../../core/msg';
import type { VisitCalls } from '../../core/visit';

/**
 * Asks for the store that a page is about. Null when it can't be visited: a closed one brings up the dialog that leads
 * to the home page, one that is only out of reach does not.
 */
export async function findStore(page: VisitCalls, storeId: Id): Promise<StoreBaseResponse | null> {
  const { queryStore, queryStoreUnlogin } = storeBaseController;
  const answer = await page.ask((isLoginOrNotOpen() ? queryStore : queryStoreUnlogin).ask({ storeId }), { codes: 'all' });
  if (!answer) return null;
  const store = answer.context;
  if (store && Number(store.storeResponseState ?? storeState.open) === storeState.open) return store;
  page.whenOnTop(() => msg.emit('store-close:visible', true));
  return null;
}
