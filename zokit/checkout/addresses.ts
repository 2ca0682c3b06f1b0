import type { Id } from '../../api/client';
import { customerDeliveryAddressBaseController as addresses } from '../../api/customers/operations';
import { sameId } from '../../api/ids';
import { msg } from '../../core/msg';
import { askAnyway, optional } from '../../core/visit';
import { drafts, purchaseAddress } from './drafts';
import type { Address, OrderDraft } from './records';

// What the address pages tell the confirmation or invoice page that waits for an address.

const isAddress = (address: Address | undefined, id: Id): boolean => sameId(address?.deliveryAddressId, id);

/** The store whose invoice the draft was saved for; none unless `comeFrom` begins with `purpose`. */
const invoiceStore = (draft: OrderDraft | null, purpose: string): string | undefined =>
  draft?.comeFrom.startsWith(purpose) ? draft.comeFrom.slice(purpose.length) : undefined;

const withInvoiceAddress = (draft: OrderDraft, address: Address, storeId: Id | undefined): OrderDraft['orderConfirm'] =>
  draft.orderConfirm?.map((choice) =>
    sameId(choice.storeId, storeId) || isAddress(choice.defaultInvoiceAddr, address.deliveryAddressId)
      ? { ...choice, defaultInvoiceAddr: address }
      : choice,
  );

/** The buyer has picked an address from the list. Answers false when no page waits for one. */
export async function pickAddress(address: Address): Promise<boolean> {
  const [order, copy] = await Promise.all([drafts.order.read(), drafts.invoice.read()]);
  const storeId = invoiceStore(copy, 'invoiceAddress_');
  if (order?.comeFrom === 'invoice') {
    if (!copy || !storeId) return false;
    await drafts.invoice.write({ ...copy, orderConfirm: withInvoiceAddress(copy, address, storeId), comeFrom: 'invoice' });
  } else if (order) {
    await drafts.order.write({ ...order, defaultAddr: address });
  } else {
    if (!(await purchaseAddress.read())) return false;
    await purchaseAddress.write({ defaultAddr: address });
  }
  return true;
}

/**
 * An address is new or has changed. Who had none before, and whoever fills in a demand sheet, wants the goods there;
 * any other draft only learns what has become of the addresses that it holds.
 */
export async function addressSaved(address: Address): Promise<void> {
  msg.emit('address:saved', address);
  const storeId = invoiceStore(await drafts.invoice.read(), 'firstDefaultInvoiceAddr_');
  for (const { read, write } of [drafts.order, drafts.invoice]) {
    const draft = await read();
    if (!draft) continue;
    const isWanted = !!storeId || /^(first|demand)/.test(draft.comeFrom) || isAddress(draft.defaultAddr, address.deliveryAddressId);
    await write({
      ...draft,
      defaultAddr: isWanted ? address : draft.defaultAddr,
      orderConfirm: withInvoiceAddress(draft, address, storeId),
    });
  }
}

type Addressed = Pick<OrderDraft, 'orderConfirm'> & { defaultAddr?: Address | null };

/** What an order keeps of its addresses if the customer has only these; nothing if all are there. */
function withoutGone({ defaultAddr, orderConfirm }: Addressed, there: readonly Address[]): Pick<OrderDraft, 'defaultAddr' | 'orderConfirm'> | undefined {
  const isGone = (address?: Address | null) => !!address?.deliveryAddressId && !there.some((one) => isAddress(one, address.deliveryAddressId));
  if (!isGone(defaultAddr) && !orderConfirm?.some((choice) => isGone(choice.defaultInvoiceAddr))) return undefined;
  return {
    defaultAddr: isGone(defaultAddr) ? undefined : (defaultAddr ?? undefined),
    orderConfirm: orderConfirm?.map((choice) => (isGone(choice.defaultInvoiceAddr) ? { ...choice, defaultInvoiceAddr: undefined } : choice)),
  };
}

/**
 * As `withoutGone`, by the shop's own list: after a refusal, since another device may have deleted one. Comes back also when
 * the page has been left, which has yet to tell of that refusal.
 */
export async function findGone(order: Addressed): Promise<ReturnType<typeof withoutGone>> {
  const answer = await askAnyway(addresses.findAddressList.ask(), optional);
  return answer ? withoutGone(order, answer.context ?? []) : undefined;
}

/** These are all the addresses that the customer has. Without one the confirmation asks for the default address. */
export async function addressesListed(there: readonly Address[]): Promise<void> {
  for (const { read, write } of [drafts.order, drafts.invoice]) {
    const draft = await read();
    const left = draft && withoutGone(draft, there);
    if (left) await write({ ...draft, ...left });
  }
  const purchase = await purchaseAddress.read();
  if (purchase && withoutGone(purchase, there)) await purchaseAddress.remove();
}
