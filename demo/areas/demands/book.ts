/*
 * Keeps the demand sheets of a shop's customers and takes each from request to order. `add` checks
 * what a buyer sent and stores it as NON_CHECKED, which puts it among those that `waiting` gathers
 * from all customers. From there the seller either approves it, which places an order through the
 * order book and ties the two by id, or refuses it with a reason. Both go through `open`, which
 * finds waiting sheets only, so a sheet is decided once.
 */
import type { DemandAddRequest } from '../../../api/demands/records';
import { supplierType } from '../../../api/orders/codes';
import { stores } from '../../catalog/stores';
import type { Customer } from '../../customers';
import { plain } from '../../form';
import type { Shop } from '../../shop';
import { Records, State } from '../../state';
import { addresses } from '../addresses/book';
import { consigneeOf } from '../checkout/commit';
import { orderLine } from '../checkout/staged';
import { supplierOf, total } from '../checkout/sums';
import { testAddresses } from '../checkout/testing';
import { orders, type Draft, type Order } from '../orders/book';
import { past } from './past';
import { itemOf, priceOf, refused, type Sheet } from './sheet';

/** The order that the seller makes of a sheet: settled later, except for testing. */
function draftOf(shop: Shop, customer: Customer, { demandItems, consignee, projectInfo, supplier }: Sheet): Draft {
  // Lines are built anew from the catalogue by skuId and number; the prices noted in the sheet
  // aren't carried over into the order.
  const tradeItems = demandItems.map(({ skuId, num }) => orderLine(shop, customer, shop.catalog.sku(skuId)!, num));
  const goodsPrice = total(tradeItems, ({ splitPrice }) => splitPrice);
  const [laboratory] = testAddresses(supplier.storeId);
  return {
    supplier,
    tradeItems,
    gifts: [],
    consignee,
    projectInfo,
    tradePrice: { goodsPrice, originPrice: goodsPrice, totalPrice: goodsPrice, deliveryPrice: 0 },
    payInfo: { payTypeId: 0, payTypeName: '在线支付' },
    platform: 'CUSTOMER',
    orderSource: 'APP',
    deliverWay: 1,
    classify: 2,
    ...(supplier.supplierType === supplierType.testing
      ? { settlementType: 'SETTLE_FIRST', paymentOrder: 'PAY_FIRST', deliveryType: { ...laboratory, testDeliveryType: 2 } as Draft['deliveryType'] }
      : { settlementType: 'SETTLE_NEXT', paymentOrder: 'NO_LIMIT', isShowRequire: true }),
  };
}

/** What buyers ask the stores for, and what the sellers make of it. */
class DemandBook {
  private readonly records: Records<Sheet>;

  constructor(private readonly shop: Shop) {
    this.records = new Records((sheet) => sheet.id, '需求单不存在', (customer) => past(shop, customer));
  }

  /** A customer's own, newest first. */
  of = (customer: Customer): readonly Sheet[] => this.records.of(customer);
  find = (customer: Customer, id: unknown): Sheet => this.records.find(customer, id);

  add(customer: Customer, { demandItems, consignee, projectInfo }: Partial<DemandAddRequest['demand']>): Sheet {
    // A missing or malformed list counts as empty and ends in the refusal below. The first item
    // that `itemOf` rejects ends the whole request.
    const items = (Array.isArray(demandItems) ? demandItems : []).map((item) => itemOf(this.shop, item?.skuId, item?.num));
    // The first item decides the store, and the others must match it, because a sheet has a single
    // supplier.
    const store = stores.find(({ id }) => id === items[0]?.storeId);
    if (!store) throw refused('请选择商品');
    if (items.some(({ storeId }) => storeId !== store.id)) throw refused('一张需求单只能包含同一店铺的商品');
    const texts = { orderBuyer: '', contactName: '', contactPhone: '', projectName: '', remarks: '', enclose: '' };
    const project = plain(projectInfo ?? {}, texts);
    if (!project.orderBuyer || !project.contactName || !project.contactPhone) throw refused('请填写单位和联系人');
    // Leased equipment may go without an address and then gets an empty consignee. An id that is
    // given is looked up among the customer's own addresses, even for a lease.
    if (store.line !== supplierType.lease && !consignee?.id) throw refused('请选择收货地址');
    return this.records.add(customer, {
      id: orders.of(this.shop).number('X'),
      auditState: 'NON_CHECKED',
      supplier: supplierOf(store),
      storeId: store.id,
      demandItems: items,
      demandPrice: priceOf(items),
      consignee: consignee?.id ? consigneeOf(addresses.find(customer, consignee.id)) : {},
      projectInfo: project,
      orderSource: 'APP',
      reportNum: 4,
    });
  }

  /** Those that wait for the seller, with the customers who sent them. */
  waiting = (): { customer: Customer; sheet: Sheet }[] =>
    this.shop.customers
      .list()
      .flatMap((customer) => this.of(customer).flatMap((sheet) => (sheet.auditState === 'NON_CHECKED' ? [{ customer, sheet }] : [])));

  /**
   * Searches the sheets of all customers, as the seller knows just the id. One that has been
   * decided is no longer found, so a second click is refused.
   */
  private open(id: unknown): { customer: Customer; sheet: Sheet } {
    const found = this.waiting().find(({ sheet }) => sheet.id === id);
    if (!found) throw refused('需求单已审核或不存在');
    return found;
  }

  /** Makes an order of the sheet. */
  approve(id: unknown): Order {
    const { customer, sheet } = this.open(id);
    const book = orders.of(this.shop);
    // Placing comes before the changes below: if it throws, the sheet still waits and can be
    // approved again.
    const [order] = book.place(customer, [draftOf(this.shop, customer, sheet)]);
    book.ofSheets.set(sheet.id, order!.id);
    sheet.auditState = 'CHECKED';
    return order!;
  }

  refuse(id: unknown, reason: string): void {
    Object.assign(this.open(id).sheet, { auditState: 'REJECTED', reason });
  }
}

export const demands = new State((shop: Shop) => new DemandBook(shop));
