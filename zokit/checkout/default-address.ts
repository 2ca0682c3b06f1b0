import { customerDeliveryAddressBaseController as addresses } from '../../api/customers/operations';
import { type AskOptions, optional, type VisitCalls } from '../../core/visit';
import type { Address } from './records';

interface AddressedStore extends Pick<VisitCalls, 'ask'> {
  /** Null: the customer has no address. Absent: that isn't known. */
  state(): { defaultAddr?: Address | null };
  set(change: { defaultAddr: Address | null }): void;
}

/**
 * The customer's default address, for an order without one. A press that needs it asks again, without `isOptional`: then
 * the buyer hears why it can't be had.
 */
export async function initDefaultAddress(store: AddressedStore, options: AskOptions = optional): Promise<void> {
  if (store.state().defaultAddr) return;
  const answer = await store.ask(addresses.findDefaultAddress.ask(), options);
  // The buyer may have chosen one meanwhile.
  if (answer && !store.state().defaultAddr) store.set({ defaultAddr: answer.context ?? null });
}
