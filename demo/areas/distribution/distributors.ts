import type { DistributionCustomerVO, DistributionCustomerSimVO } from '../../../api/distribution/records';
import type { Customer } from '../../customers';
import { money } from '../../catalog/articles';
import { pictureOf } from '../../login-record';
import { Refusal } from '../../route';
import type { Shop } from '../../shop';
import { State } from '../../state';
import { total } from '../checkout/sums';
import { followOrders, isForPoints, orders, type Order } from '../orders/book';
import { followReturns, returns } from '../orders/returns';
import { fundsFor, wallet } from '../wallet/ledger';
import { INVITEES_NEEDED, programme } from './programme';

const bans = new State((_: Customer): { reason?: string } => ({}));

/** Takes the shop away from a distributor, who keeps the record and sells for nobody. */
export function forbid(customer: Customer, reason: string): void {
  bans.set(customer, { reason });
  customer.isDistributor = false;
}

export function allow(customer: Customer): void {
  bans.set(customer, {});
  customer.isDistributor = true;
}

export const banOf = (customer: Customer): string | undefined => bans.of(customer).reason;

/** Everybody who has ever become one. */
export const distributors = ({ customers }: Shop): Customer[] => customers.list().filter(({ inviteCode }) => inviteCode);

export const inviteesOf = ({ customers }: Shop, { customerId }: Customer): Customer[] =>
  customers.list().filter(({ invitedBy }) => invitedBy === customerId);

/** By the promotion orders that are needed, with the share of a goods' commission that they bring. */
const levels = [[20, '金牌分销员', 1.1], [5, '银牌分销员', 1.05], [0, '普通分销员', 1]] as const;

/** Orders that were cancelled or came back as a whole don't count. */
function levelOf(shop: Shop, customer: Customer): (typeof levels)[number] {
  const count = orders.of(shop).earnedBy(customer).filter((order) => earningLines(order).some((line) => line.isAccountStatus !== 2)).length;
  return levels.find(([needed]) => count >= needed)!;
}

const idOf = ({ customerId }: Customer): string => `FX${customerId.slice(0, 12)}`;

export function recordOf(shop: Shop, customer: Customer): DistributionCustomerVO | undefined {
  if (!customer.inviteCode) return undefined;
  const reason = banOf(customer);
  return {
    distributionId: idOf(customer),
    customerId: customer.customerId,
    customerName: customer.name,
    customerAccount: customer.account,
    headImg: pictureOf(shop, customer),
    distributorFlag: 1,
    distributorLevelName: levelOf(shop, customer)[1],
    forbiddenFlag: reason === undefined ? 0 : 1,
    forbiddenReason: reason,
    inviteCode: customer.inviteCode,
  };
}

/** The figures are the caller's own, whoever is named. */
export function checkOwn(customer: Customer, distributionId: unknown): void {
  if (!customer.inviteCode || distributionId !== idOf(customer)) throw new Refusal('K-070001', '您还不是分销员');
}

export function inviterOf({ customers }: Shop, { invitedBy }: Customer): DistributionCustomerSimVO | undefined {
  const inviter = customers.byId(invitedBy ?? '');
  return inviter && { customerId: inviter.customerId, customerName: inviter.name };
}

/** Whether the customer sells for the shop. Whoever has invited enough others begins to, where that is the way. */
export function isDistributor(shop: Shop, customer: Customer): boolean {
  // Nobody earns anything then.
  if (!shop.switches.distribution) return false;
  const hasEarnedIt = programme.of(shop).recruits === 'invitation' && inviteesOf(shop, customer).length >= INVITEES_NEEDED;
  if (!customer.inviteCode && hasEarnedIt) shop.customers.makeDistributor(customer);
  return customer.isDistributor;
}

/** A distributor earns by the own orders too. */
function earnerOf({ customers }: Shop, buyer: Customer): Customer | undefined {
  const earner = buyer.isDistributor ? buyer : customers.byId(buyer.invitedBy ?? '');
  return earner?.isDistributor ? earner : undefined;
}

/** Goods that the shop lets distributors sell. */
const earningLines = ({ tradeItems }: Order) => tradeItems.filter((line) => line.isAccountStatus !== undefined);

const commissionOf = (order: Order): number => total(earningLines(order), (line) => (line.isAccountStatus === 2 ? 0 : line.distributionCommission));

followOrders((shop, order, event) => {
  const buyer = orders.of(shop).ownerOf(order);
  // Points that were exchanged must not come back as money.
  if (event === 'placed' && buyer && shop.switches.distribution && !isForPoints(order)) {
    const earner = earnerOf(shop, buyer);
    if (!earner) return;
    order.inviteeId = earner.customerId;
    for (const line of order.tradeItems) if (line.distributionCommission) line.isAccountStatus = 0;
    // The line of a distributor's own purchase tells his share already.
    if (earner !== buyer) for (const line of earningLines(order)) line.distributionCommission = money(line.distributionCommission! * (earner.commissionRate ?? 1));
    order.commission = commissionOf(order);
  }
  if (event === 'paid' && order.storeBagsFlag === 1 && buyer && !buyer.inviteCode) shop.customers.makeDistributor(buyer);
  const earner = shop.customers.byId(order.inviteeId ?? '');
  if (!earner || (event !== 'completed' && event !== 'cancelled')) return;
  for (const line of earningLines(order)) if (line.isAccountStatus === 0) line.isAccountStatus = event === 'completed' ? 1 : 2;
  if (event === 'completed') wallet.of(earner).add(fundsFor.commission, order.commission ?? 0, { businessId: order.id, at: orders.of(shop).now() });
  earner.commissionRate = levelOf(shop, earner)[2];
});

/** What goes back earns nothing, and doesn't make a distributor. */
followReturns((shop, one) => {
  if (one.returnFlowState !== 'COMPLETED') return;
  const order = orders.of(shop).byId(one.tid);
  const earner = shop.customers.byId(order.inviteeId ?? '');
  const before = order.commission ?? 0;
  for (const { skuId, num } of one.returnItems) {
    const line = earningLines(order).find((own) => own.skuId === skuId);
    if (!line) continue;
    const left = line.num - returns.of(shop).piecesBack(order, skuId);
    if (left) line.distributionCommission = money((line.distributionCommission! * left) / (left + num));
    else line.isAccountStatus = 2;
  }
  if (earner) {
    order.commission = commissionOf(order);
    const isPaidOut = order.tradeState.flowState === 'COMPLETED';
    if (isPaidOut) wallet.of(earner).add(fundsFor.payment, order.commission - before, { businessId: one.id, at: orders.of(shop).now() });
  }
  const buyer = orders.of(shop).ownerOf(order);
  if (order.storeBagsFlag === 1 && buyer) shop.customers.endDistributor(buyer);
});
