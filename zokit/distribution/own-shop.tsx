import type { DistributionCustomerVO } from '../../api/distribution/records';
import { isForbidden } from '../../api/distribution/rules';
import { globals } from '../../core/globals';
import { isDistributor } from '../../core/login-state';
import { useFreshInit, useMsg } from '../../core/page';
import { goBack } from '../../core/pages';
import { optional, type VisitCalls } from '../../core/visit';
import { StoreForbid } from '../biz/store-forbidden';
import { readDistributor, tellOfBan } from './distributor';

/** Whose shop it is. Of one that has been closed its owner hears why. */
export async function readOwner(page: Pick<VisitCalls, 'ask' | 'makeWay' | 'whenOnTop'>): Promise<DistributionCustomerVO | null> {
  const owner = globals.token ? await readDistributor(page, optional) : null;
  if (owner && isForbidden(owner)) page.whenOnTop(() => tellOfBan(owner));
  // Looks up whether the owner still earns by it: neither a barred one does, nor anybody while the programme is closed.
  isDistributor();
  return owner;
}

/** Stands on every page of a distributor's own shop: nobody can do anything there who has none, or whose shop is closed. */
export const OwnShopCheck = ({ check }: { check: () => unknown }) => {
  useFreshInit(check);
  useMsg('customer:changed', () => void check());
  return <StoreForbid onClose={goBack} />;
};
