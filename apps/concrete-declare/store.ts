import type { Id } from '../../api/client';
import { customerBaseController } from '../../api/customers/operations';
import { concreteSettingController, declareOrderController as declarations } from '../../api/declarations/operations';
import type { ConcreteSettingVO, DeclarationKey, DeclareHead, DeclareOrderRequest, DeclareOrderVO } from '../../api/declarations/records';
import { arePricesShown, isDeclarationOpen } from '../../api/declarations/rules';
import type { GoodsInfo } from '../../api/goods/records';
import { sameId } from '../../api/ids';
import type { TradeItem } from '../../api/orders/records';
import { findShopTime } from '../../core/ask-shop-time';
import { cache } from '../../core/cache';
import { latest } from '../../core/latest';
import { moveOn } from '../../core/move-on';
import { tip } from '../../core/msg';
import { once } from '../../core/once';
import { goTo, type PageParams } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';
import { storage } from '../../core/storage';
import { optional } from '../../core/visit';
import { isFiled } from '../../zokit/form/filed';
import { sendIfSure } from '../../zokit/overlay/sure';
import { changeForm, copyForm, isAbout, isVolume, newForm, ofGoods, requestOf, type DeclareForm } from './form';
import { fieldsOf, specialOf, type Special } from './special';

interface DeclareState {
  /** Absent until it has been loaded, as the settings. */
  head?: DeclareHead;
  settings?: readonly ConcreteSettingVO[];
  /** What frames the list could not be brought up to date. */
  isOutdated: boolean;
  /** Another time loads the list anew. */
  refresh: number;
  /** Absent while the declarations are listed. */
  form?: DeclareForm;
  /** Title of the form that goes on with other goods, until it is there. */
  comingForm?: string;
  /** Choices of the open sheet. */
  special?: Special;
}

class DeclareActor extends Actor<DeclareState> {
  defaultState(): DeclareState {
    return { head: undefined, settings: undefined, isOutdated: false, refresh: Date.now(), form: undefined, comingForm: undefined, special: undefined };
  }
}

/** What the goods chooser leaves behind for the page. */
type HandedBack = Pick<PageParams['ConcreteDeclareChooseGood'], 'tid' | 'listShow'> & {
  val?: GoodsInfo;
  edit: PageParams['ConcreteDeclareChooseGood']['editFlag'];
};

/** The order says how much is poured. */
export const isVolumeFixed = (head: DeclareHead | undefined): boolean => head?.tradeVO?.settlementType === 'SETTLE_FIRST';

export class DeclareStore extends Store<DeclareActor> {
  private handed: HandedBack | null = null;
  private readonly asked = latest();
  private readonly file = once(this, {
    list: async (ask) => {
      const { head, refresh } = this.state();
      const found = await ask(() => declarations.page.ask({ orderCode: head?.orderCode ?? '', refresh, pageNum: 0, pageSize: 10 }));
      return found && (found.context?.declareOrderVOList ?? []);
    },
    isIt: isAbout,
    idOf: ({ declareId }) => declareId,
  });

  bindActor() {
    return [new DeclareActor()];
  }

  /** Goes on with the form if other goods were chosen for it. False: that has failed. */
  async init(tid: Id = ''): Promise<boolean> {
    this.handed ??= await this.wait(this.takeHanded(tid));
    if (!this.handed?.val) {
      void this.load(tid);
      return true;
    }
    const { val: chosen, edit } = this.handed;
    this.set({ comingForm: edit ? '编辑报单' : '添加报单' });
    const isOpen = await this.openForm(tid, { change: edit || undefined, chosen });
    if (isOpen) this.handed = null;
    return isOpen;
  }

  /** One left behind for another order is out of date. */
  private async takeHanded(tid: Id): Promise<HandedBack | null> {
    const handed = await storage.getJson<HandedBack>(cache.CONCRETE_DECLARE_CHOOSE_GOOD).catch(() => null);
    if (handed) await storage.removeItem(cache.CONCRETE_DECLARE_CHOOSE_GOOD).catch(() => undefined);
    return handed && sameId(handed.tid, tid) ? handed : null;
  }

  /** Back from the chooser, with what was typed before. */
  async takeGoods(tid: Id = ''): Promise<void> {
    const chosen = (await this.wait(this.takeHanded(tid)))?.val;
    const { form } = this.state();
    if (chosen && form?.line) this.set({ form: { ...form, line: { ...form.line, ...ofGoods(chosen) } } });
  }

  /** What frames the list. The list loads by itself. */
  async load(orderCode: Id = ''): Promise<void> {
    const [head] = await Promise.all([this.read(declarations.head.ask({ orderCode, pageNum: '0', pageSize: '10' })), this.readSettings(optional)]);
    this.set(head ? { head, isOutdated: false } : { isOutdated: true });
  }

  private async readSettings(options?: { isOptional: boolean }): Promise<readonly ConcreteSettingVO[] | undefined> {
    const known = this.state().settings;
    if (known) return known;
    const answer = await this.read(concreteSettingController.list.ask(), options);
    const settings = answer ? (answer.concreteSettingVOList ?? []) : undefined;
    this.set({ settings });
    return settings;
  }

  private async reload(): Promise<void> {
    this.set({ refresh: Date.now() });
    await this.load(this.state().head?.orderCode);
  }

  private isSuspended(): boolean {
    const { head } = this.state();
    if (head?.tradeVO?.contractSuspend) tip('该项目暂时无法下单，请联系客服');
    return !!head?.tradeVO?.contractSuspend;
  }

  /** False: what the form can't do without has not come. */
  private async openForm(orderCode: Id, { change, copy, chosen }: { change?: DeclarationKey; copy?: DeclarationKey; chosen?: GoodsInfo }): Promise<boolean> {
    const isLast = this.asked();
    // Cards can be pressed before it is there.
    if (!this.state().head) await this.load(orderCode);
    const { head } = this.state();
    if (!head) return false;
    if (!change && this.isSuspended()) return this.stayOnList();
    const known = change ?? copy;
    const [base, settings, contact, due] = await Promise.all([
      this.read(declarations.base.ask(known ? { orderCode, declareId: known.declareId } : { orderCode })),
      this.readSettings(),
      // The form can do without.
      known ? null : this.ask(customerBaseController.findCustomerBaseInfo.ask(), optional),
      copy && isVolumeFixed(head) ? this.read(declarations.base.ask({ orderCode })) : undefined,
      findShopTime(),
    ]);
    if (!base || !settings || due === null) return false;
    // Another card was pressed meanwhile, whose form may be open by now.
    if (!isLast()) return true;
    const [declared] = base.declareOrderVOList ?? [];
    const { contactName: registrant, contactPhone: registrantPhone } = contact?.context ?? {};
    let form: DeclareForm;
    if (!known) form = newForm(base, { registrant, registrantPhone }, isVolumeFixed(head), chosen);
    else if (!declared || (change && !isDeclarationOpen(declared))) {
      tip(declared ? '报单状态已更新，不能再编辑' : '报单不存在');
      return this.stayOnList();
    } else form = change ? changeForm(base, declared, change.declareId, chosen) : copyForm(base, declared, due);
    return !!this.ifOnTop(() => {
      this.set({ form: { ...form, given: form.declaration }, comingForm: undefined });
      return true;
    });
  }

  /** There is no form to go on with, and the rows may be out of date. */
  private stayOnList(): true {
    this.set({ comingForm: undefined, refresh: Date.now() });
    return true;
  }

  toAddPage(): Promise<boolean> {
    return this.openForm(this.state().head?.orderCode ?? '', {});
  }

  toEditPage(change: DeclareOrderVO): Promise<boolean> {
    return this.openForm(change.orderCode, { change });
  }

  toAddAnotherPage(copy: DeclareOrderVO): Promise<boolean> {
    return this.openForm(copy.orderCode, { copy });
  }

  cancelDeclOrder({ declareId, orderCode }: DeclareOrderVO): Promise<boolean> {
    const send = () =>
      moveOn(this, {
        request: () => declarations.cancel.ask({ declareId, orderCode }),
        read: () => declarations.findById.ask(declareId),
        isThere: ({ declareOrderVOList }) => sameId(declareOrderVOList?.[0]?.status, 8),
      });
    return sendIfSure({ title: '取消报单', text: '您确定要取消该报单?', send, tip: '取消成功', reload: () => this.reload(), isAlwaysReloaded: true });
  }

  changeValue(change: Partial<DeclareOrderRequest>): void {
    const { form } = this.state();
    if (form) this.set({ form: { ...form, declaration: { ...form.declaration, ...change } } });
  }

  changeVolume(text: string): void {
    const skuNum = text.trim();
    // The decimal is still to come.
    const isHalfTyped = /^\d+\.$/.test(skuNum);
    this.changeValue(!isHalfTyped && isVolume(skuNum) ? { skuNum, num: skuNum } : { skuNum });
  }

  toChooseGood({ skuId }: TradeItem): void {
    const { form, head, settings } = this.state();
    if (!form?.goods || !head) return;
    goTo('ConcreteDeclareChooseGood', {
      params: form.goods.map((goods) => ({ ...goods, checked: sameId(goods.goodsInfoId, skuId) })),
      listShow: false,
      tid: head.orderCode,
      editFlag: form.declareId ? { orderCode: head.orderCode, declareId: form.declareId } : '',
      showPrice: arePricesShown(settings),
    });
  }

  openSpecial(): void {
    const { form, settings = [] } = this.state();
    if (form) this.set({ special: specialOf(form.declaration, settings) });
  }

  /** Nothing: one choice too many. */
  choose(special: Special | undefined): void {
    if (special) this.set({ special });
    else tip('选择不能超过5项', 'warning');
  }

  closeSpecial(): void {
    this.set({ special: undefined });
  }

  confirmSpecial(): void {
    const { special, settings = [] } = this.state();
    if (special) this.changeValue(fieldsOf(special, settings));
    this.closeSpecial();
  }

  async submit(): Promise<void> {
    const { form, head } = this.state();
    const request = form && requestOf(form, isVolumeFixed(head));
    if (!request) return;
    const { declareId } = form;
    const sent = declareId
      ? await this.send(declarations.modify.ask({ ...request, declareId }))
      : await this.file(request, () => declarations.add.ask(request));
    if (!isFiled(this, sent, '报单提交成功！')) return;
    this.set({ form: undefined });
    await this.reload();
  }
}
