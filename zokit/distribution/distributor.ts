import { distributionController } from '../../api/distribution/operations';
import type { DistributionCustomerVO } from '../../api/distribution/records';
import { isDistributor } from '../../core/login-state';
import { msg } from '../../core/msg';
import { replaceWith } from '../../core/pages';
import type { AskOptions, VisitCalls } from '../../core/visit';

/**
 * The distributor that a page is about. Whoever is none gets to the reward centre instead, and what waits for the record
 * ends there. Null: could not ask.
 */
export async function readDistributor(page: Pick<VisitCalls, 'ask' | 'makeWay'>, options?: AskOptions): Promise<DistributionCustomerVO | null> {
  const answer = await page.ask(distributionController.queryDistributorInfoByCustomerId.ask(), options);
  const distributor = answer?.context?.distributionCustomerVO ?? null;
  // While the client takes the customer for a distributor, the reward centre would lead back.
  return answer && !distributor && !isDistributor() ? page.makeWay(() => replaceWith('RewardCenter')) : distributor;
}

/** Tells a distributor why the own shop is closed, on a page with a `StoreForbid`. */
export const tellOfBan = ({ forbiddenReason: reason = '' }: Partial<DistributionCustomerVO>): void =>
  msg.emit('store-forbid:visible', { visible: true, reason });
