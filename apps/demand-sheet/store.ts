/*
 * Holds the state of a demand sheet while it is edited, and sends it. confirmInit fills that state
 * once, from goods just added or from SKUs looked up again; a later call merely takes over address
 * drafts. submit checks the sheet and sends it through file, and leadOn picks the page that
 * follows. addGoods hands the whole sheet over in the page params, so that confirmInit can build
 * it up again from them.
 */
import type { Id } from '../../api/client';
import { demandController } from '../../api/demands/operations';
import type { DemandSheet, DemandSku } from '../../api/demands/records';
import { readSkus } from '../../api/demands/rules';
import { goodsInfoBaseController } from '../../api/goods/operations';
import { NEGOTIABLE } from '../../api/goods/rules';
import { sameId } from '../../api/ids';
import { supplierType as lines } from '../../api/orders/codes';
import { customerHere } from '../../core/login-state';
import { tip } from '../../core/msg';
import { isThere, once, type Sent } from '../../core/once';
import { goTo, type PageParams } from '../../core/pages';
import { Actor, QL, Store } from '../../core/quorra';
import { CHANGED } from '../../zokit/checkout/commit-request';
import { initDefaultAddress } from '../../zokit/checkout/default-address';
import { openWithDrafts, takeDrafts, type DraftOwner } from '../../zokit/checkout/drafts';
import type { ComeFrom } from '../../zokit/checkout/records';
import { hasRegionNames } from '../../zokit/form/area/region-names';
import { complaint, estimate, isAbout, refreshed, requestOf, type Sheet, type SheetForm } from './sheet';

class DemandSheetEditActor extends Actor<Sheet & { storeId?: Id }> {
  defaultState() {
    const address = { orderBuyer: '', contactName: '', contactPhone: '', projectName: '', remark: '', reportNum: 4 };
    return { sku: [], supplierType: 0, storeId: undefined, defaultAddr: undefined, address };
  }
}

/**
 * The length check is needed because every() is true for an empty list, which would make an empty
 * sheet negotiable. One line with a real price among negotiable ones is enough to show the
 * estimate instead.
 */
export const totalPriceQL = QL('totalPrice', [
  'sku',
  (sku: readonly DemandSku[]) => (sku.length && sku.every(({ priceNegotiable }) => priceNegotiable) ? NEGOTIABLE : estimate(sku)),
]);

export class DemandSheetEditStore extends Store<DemandSheetEditActor> {
  private isOpen = false;
  /**
   * list supplies the demands among which isIt looks for the one that a request stands for. It
   * reaches no further than the first page of ten.
   */
  private readonly file = once(this, {
    list: async (ask) => {
      const found = await ask(() => demandController.page.ask({ supplierType: null, pageNum: 0, pageSize: 10 }));
      // A failed ask passes on its falsy answer, so that it stays distinct from an empty list,
      // which says that there are no demands.
      return found && (found.context?.content ?? []);
    },
    isIt: isAbout,
    idOf: ({ id }) => id,
  });

  bindActor() {
    return [new DemandSheetEditActor()];
  }

  /** Loads the form once; back on top it takes over what the address pages have left. False: the goods are not known. */
  async confirmInit(params: Partial<PageParams['DemandSheetEdit']>): Promise<boolean> {
    if (this.isOpen) {
      await this.takeAddress();
      return true;
    }
    // The params carry the id of whoever was logged in when addGoods left the page. If that is
    // somebody else now, the form and address in them are dropped, while the goods and the store
    // are still taken. Params without a customerId count as one's own.
    const isAnothers = !!params.customerId && params.customerId !== customerHere();
    // Back from adding goods, with all that was filled in before.
    const { defaultAddr = this.state().defaultAddr, form } = isAnothers ? {} : params;
    // Fields that the form lacks keep their present value, such as the reportNum of 4 from the
    // default state.
    this.set({ storeId: params.storeId, defaultAddr, address: { ...this.state().address, ...form } });
    // Must start before isOpen is set, since takeAddress reads that flag at once to tell the first
    // call from later ones. It is not awaited, so the goods load alongside it.
    if (!defaultAddr) void this.takeAddress();
    // A failed load leaves isOpen false, so that the next call goes through the whole loading
    // again.
    return (this.isOpen = await this.loadGoods(params));
  }

  private async loadGoods({ skus, addGoodsInfos }: Partial<PageParams['DemandSheetEdit']>): Promise<boolean> {
    const chosen = readSkus(addGoodsInfos);
    // Goods just added win and are taken as they are; the SKUs of the params are used, and asked
    // for again, only when there are none. With neither, the sheet opens empty and this still
    // counts as loaded.
    const asked = chosen.length ? [] : readSkus(skus);
    let supplierType = chosen[0]?.supplierType;
    let sku = chosen;
    if (asked.length) {
      const answer = await this.ask(goodsInfoBaseController.listByIds.ask({ goodsInfoIds: asked.map(({ goodsInfoId }) => goodsInfoId) }));
      if (!answer) return false;
      const goodsInfos = answer.context?.goodsInfos ?? [];
      sku = refreshed(asked, goodsInfos);
      // The last SKU of the answer that is still on the sheet decides. If a with type 1 and b with
      // type 2 come back in that order and both remain, the type is 2; if b was dropped, it is 1.
      supplierType = goodsInfos.findLast(({ goodsInfoId }) => sku.some((line) => sameId(line.goodsInfoId, goodsInfoId)))?.supplierType;
    }
    this.set({ sku, supplierType: Number(supplierType ?? 0), storeId: sku[0]?.storeId ?? this.state().storeId });
    return true;
  }

  private owner(): DraftOwner {
    // The ids are read at the moment of the call, so they are empty until loadGoods has put its
    // lines into the state.
    return { page: 'DemandSheetEdit', ids: this.state().sku.map(({ goodsInfoId }) => goodsInfoId) };
  }

  /** At first any address that was chosen for an order will do, else the default one; later only what was chosen for this sheet. */
  private async takeAddress(): Promise<void> {
    // Read before the await, because confirmInit may open the sheet while the drafts are still on
    // their way.
    const isFirst = !this.isOpen;
    const { defaultAddr, orderConfirm } = await takeDrafts(this.owner());
    if (!isFirst && !orderConfirm) return;
    // None: it has been deleted there.
    this.set({ defaultAddr });
    await initDefaultAddress(this, {});
  }

  /** Opens an address page. */
  saveSessionStorage(comeFrom: ComeFrom, open: () => void): Promise<void> {
    // The empty orderConfirm is a mark: being an array it is truthy, and takeAddress on an open
    // sheet ignores drafts without it.
    const saved = { comeFrom, defaultAddr: this.state().defaultAddr ?? undefined, orderConfirm: [] };
    return openWithDrafts(this, this.owner(), saved, open);
  }

  onChange(change: Partial<SheetForm>): void {
    this.set({ address: { ...this.state().address, ...change } });
  }

  setSkuBuyCount({ goodsInfoId, num }: { goodsInfoId: Id; num: number }): void {
    // The count is capped at the stock: 8 asked with 5 in stock gives 5, and a line without a
    // stock figure gets 0.
    const sku = this.state().sku.map((line) => (sameId(line.goodsInfoId, goodsInfoId) ? { ...line, buyCount: Math.min(num, line.stock ?? 0) } : line));
    this.set({ sku });
  }

  async addGoods(): Promise<void> {
    // They come back on a page of their own, which knows nothing of answers that this one has lost.
    const known = this.state().sku.length ? await this.file.earlier(requestOf(this.state())) : undefined;
    if (known) return this.leadOn(known);
    // Read after the wait above, so that changes made meanwhile travel along.
    const { sku: skus, storeId, defaultAddr, address: form } = this.state();
    this.ifOnTop(() => goTo('GoodsListAppendGood', { skus, storeId, defaultAddr: defaultAddr ?? undefined, form, customerId: customerHere() }));
  }

  async submit(): Promise<void> {
    const { supplierType, defaultAddr } = this.state();
    // Only undefined counts as lacking; a null address goes straight on to complaint.
    const lacksAddress = supplierType !== lines.lease && defaultAddr === undefined;
    if (lacksAddress) await initDefaultAddress(this, {});
    // Told of already.
    if (lacksAddress && this.state().defaultAddr === undefined) return;
    // An address that nobody has seen is shown first.
    const missing = complaint(this.state()) ?? (lacksAddress ? CHANGED : undefined);
    if (missing) return tip(missing);
    if (!(await hasRegionNames())) return;
    // Built once, after the waits, so that the request that is compared with earlier demands is
    // the very one that is sent.
    const request = requestOf(this.state());
    this.leadOn(await this.file(request, () => demandController.add.ask(request)));
  }

  /**
   * Shared by submit and addGoods. An answer that is not there changes nothing, so the sheet stays
   * open. A found record marked isOther leads to its detail page; otherwise the demand id comes
   * from the found record or from the first entry of the answer.
   */
  private leadOn(sent: Sent<readonly Pick<DemandSheet, 'id'>[], DemandSheet>): void {
    if (!isThere(sent)) return;
    if (sent.outcome === 'found' && sent.isOther) return this.whenOnTop(() => goTo('DemandSheetDetail', { id: sent.record.id }));
    const demandId = sent.outcome === 'found' ? sent.record.id : sent.context?.[0]?.id;
    // When another page lies on top, the move to the next page has to wait, so the success is told
    // at once.
    if (!this.isOnTop()) tip('需求单提交成功！');
    // Also back from another page: the sheet must not be sent again from here.
    this.whenOnTop(() => goTo('PaySuccess', { payType: 'demand', demandId }));
  }
}
