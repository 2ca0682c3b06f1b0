import { customerDeliveryAddressBaseController as favourites } from '../../api/customers/operations';
import type { FollowListResponse } from '../../api/customers/records';
import { systemPointsConfigController } from '../../api/points/operations';
import { enterpriseCheckState } from '../../api/login/records';
import { cache } from '../../core/cache';
import type { ResponseEnvelope } from '../../core/fetch';
import type { LoginRecord } from '../../core/login-state';
import { msg, tip } from '../../core/msg';
import { tipped } from '../../core/page';
import { Actor, QL, Store } from '../../core/quorra';
import { storage } from '../../core/storage';
import { VAS } from '../../core/vas';
import { optional } from '../../core/visit';
import { sendIfSure } from '../../zokit/overlay/sure';

interface FollowState {
  /** Of all pages; null until the first answer. */
  total: number | null;
  /** The rows on the screen. */
  ids: readonly string[];
  checkedItems: readonly string[];
  /** Some favourites are no longer for sale. */
  hasInvalid: boolean;
  /** The shop shows evaluations. */
  isShow: boolean;
  /** The buyer is a company with prices of its own. */
  isCompany: boolean;
}

class GoodsFollowActor extends Actor<FollowState> {
  defaultState(): FollowState {
    return { total: null, ids: [], checkedItems: [], hasInvalid: false, isShow: false, isCompany: false };
  }
}

/** What is ticked may have left the list on its own page. */
export const checkedQL = QL('checked', ['checkedItems', 'ids', (checkedItems: readonly string[], ids: readonly string[]) => checkedItems.filter((id) => ids.includes(id))]);

export class GoodsFollowStore extends Store<GoodsFollowActor> {
  /** Loads the list anew; it hands this over. */
  private reloadList: () => unknown = () => undefined;

  bindActor() {
    return [new GoodsFollowActor()];
  }

  async init(): Promise<void> {
    void this.ask(systemPointsConfigController.isGoodsEvaluate.ask(), optional).then((answer) => this.set({ isShow: !!answer?.context?.evaluate }));
    const [record, hasPrices] = await Promise.all([storage.getJson<LoginRecord>(cache.LOGIN_DATA), this.wait(VAS.checkIepAuth()).catch(tipped)]);
    this.set({ isCompany: !!hasPrices && record?.enterpriseCheckState === enterpriseCheckState.approved });
  }

  async getIfHasInvalid(): Promise<void> {
    const answer = await this.ask(favourites.hasInvalid.ask());
    if (answer) this.set({ hasInvalid: !!answer.context });
  }

  keepReload(reload: () => unknown): void {
    this.reloadList = reload;
  }

  /** Hears of each page of the list; the ticks stay. */
  initFollowList({ context }: ResponseEnvelope<FollowListResponse>): void {
    const goodsInfos = context?.goodsInfos;
    if (!goodsInfos) return;
    const added = (goodsInfos.content ?? []).map((sku) => sku.goodsInfoId);
    // Pages come again when the list is brought up to date.
    const ids = goodsInfos.first ? added : [...new Set([...this.state().ids, ...added])];
    this.set({ total: goodsInfos.totalElements ?? 0, ids });
    // Tells of all pages.
    if (goodsInfos.first) void this.getIfHasInvalid();
  }

  checkSingleItem(checked: boolean, goodsInfoId: string): void {
    const others = this.state().checkedItems.filter((id) => id !== goodsInfoId);
    this.set({ checkedItems: checked ? [...others, goodsInfoId] : others });
  }

  changeCheckAllStatus(all: boolean): void {
    this.set({ checkedItems: all ? this.state().ids : [] });
  }

  private reload(): void {
    this.set({ checkedItems: [] });
    this.whenOnTop(() => msg.emit('router: setParams', { isEdit: false }));
    this.reloadList();
  }

  deleteFollows(): Promise<boolean> {
    const goodsInfoIds = [...this.bigQuery(checkedQL)];
    return sendIfSure({
      title: '删除收藏',
      text: '您确定要删除所选商品？',
      send: () => this.send(favourites.delete_.ask({ goodsInfoIds })),
      tip: '删除成功',
      reload: () => this.reload(),
    });
  }

  async deleteInvalidGoods(): Promise<void> {
    if (!(await this.send(favourites.deleteInvalidGoods_.ask()))) return;
    tip('清除成功');
    this.reload();
  }
}
