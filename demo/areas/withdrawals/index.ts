/*
 * Connects the withdrawal records to the client's routes and to the operator's desk. Routes act
 * for the customer that `buyer` hands them, while desk actions find customer and application again
 * from the ids an entry sends back. Both end in the functions of `./book`, which test the state
 * themselves, so a button pressed on an outdated page is refused there.
 */
import { html } from 'hono/html';

import { sameId } from '../../../api/ids';
import type { Page } from '../../../api/page';
import type { CustomerDrawCashResponse, CustomerDrawCashVO, WithdrawalPageRequest, WithdrawalRequest } from '../../../api/payment/records';
import { mayCancelWithdrawal, withdrawalStateText } from '../../../api/payment/rules';
import type { Customer } from '../../customers';
import type { Fields } from '../../operator/desk';
import { buyer, page, type Area, type Paths } from '../../route';
import type { Shop } from '../../shop';
import { apply, approve, cancel, canPayOut, drawnToday, payOut, seed, sendBack, withdrawals } from './book';

/**
 * A filter that is null or absent lets everything through, while 0 is a value like others and does
 * filter.
 */
const filters = ['auditStatus', 'finishStatus', 'customerOperateStatus'] as const;

const paths: Paths = {
  'GET /draw/cash/countDrawCashSumByCustId': buyer(({ customer }): number => drawnToday(customer)),
  'POST /draw/cash/addCustomerDrawCash': buyer<WithdrawalRequest>(({ shop, customer, body }): CustomerDrawCashResponse => ({
    customerDrawCashVO: apply(shop, customer, body),
  })),
  'POST /draw/cash/page': buyer<WithdrawalPageRequest>(({ customer, body }): Page<CustomerDrawCashVO> =>
    page(withdrawals.of(customer).filter((one) => filters.every((field) => body[field] == null || sameId(one[field], body[field]))), body),
  ),
  'GET /draw/cash/detail/:id': buyer(({ customer, params }): CustomerDrawCashResponse => ({ customerDrawCashVO: withdrawals.find(customer, params.id) })),
  'GET /draw/cash/cancel/:id': buyer(({ customer, params }): CustomerDrawCashResponse => {
    const one = withdrawals.find(customer, params.id);
    // Changes `one` itself, so the answer below already shows the cancelled state.
    cancel(customer, one);
    return { customerDrawCashVO: one };
  }),
};

/**
 * Applications with a step left for the operator, over all customers. The desk's count and its
 * list both come from here and so agree.
 */
const open = (shop: Shop) =>
  shop.customers.list().flatMap((customer) => withdrawals.of(customer).filter((one) => mayCancelWithdrawal(one) || canPayOut(one)).map((one) => ({ customer, one })));

/**
 * The pair has the order of the first two parameters of `payOut` and `sendBack`, so it can be
 * spread into them.
 */
function named(shop: Shop, { customerId = '', id }: Fields): [Customer, CustomerDrawCashVO] {
  const customer = shop.customers.byId(customerId)!;
  return [customer, withdrawals.find(customer, id)];
}

export default {
  paths,
  seed,
  desk: {
    title: 'Withdrawals',
    waiting: (shop) => open(shop).length,
    // `open` lets in two kinds only, so an entry that cannot be paid out is one that can still be
    // approved or sent back.
    show: (shop, { form, button }) =>
      html`${open(shop).map(({ customer, one }) => {
        const values = { customerId: customer.customerId, id: one.drawCashId };
        return html`<div class="entry">
          <b>${one.drawCashNo}</b> ${withdrawalStateText(one)}, ¥${one.drawCashSum.toFixed(2)}
          <p class="quiet">${customer.name}</p>
          <div class="row">
            ${canPayOut(one)
              ? button('Pay out', 'payOut', values, true)
              : [
                  button('Approve', 'approve', values, true),
                  form('sendBack', values, html`<input class="grow" name="reason" placeholder="Reason" aria-label="Reason to send ${one.drawCashNo} back" /><button>Send back</button>`),
                ]}
          </div>
        </div>`;
      })}`,
    actions: {
      approve: (shop, fields) => approve(named(shop, fields)[1]),
      payOut: (shop, fields) => payOut(...named(shop, fields)),
      // With `||` an empty reason field gets the standard text too, not just a missing one.
      sendBack: (shop, fields) => sendBack(...named(shop, fields), fields.reason || '信息有误，请重新申请'),
    },
  },
} satisfies Area;
