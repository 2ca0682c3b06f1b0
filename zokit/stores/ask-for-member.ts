import type { Id } from '../../api/client';
import { storeBaseController } from '../../api/stores/operations';
import { isLoginOrNotOpen } from '../../core/login-state';

/** The buyer's level in a store, among all that it has. */
export const askForMember = (storeId: Id) => {
  const { queryStoreVip, queryStoreVipFront } = storeBaseController;
  return (isLoginOrNotOpen() ? queryStoreVip : queryStoreVipFront).ask({ storeId });
};
