import type { Id } from '../../api/client';
import { hoverNavMobileController, type HoverMenuItem } from '../../api/popup';
import { storeBaseController, storeFollowBaseController } from '../../api/stores/operations';
import type { StoreBaseResponse } from '../../api/stores/records';
import { qQServiceController } from '../../api/system/operations';
import { offeredQQAccounts } from '../../api/system/rules';
import { globals } from '../../core/globals';
import { isLogin, isLoginOrNotOpen } from '../../core/login-state';
import { msg } from '../../core/msg';
import { myPvUvStatis } from '../../core/page-view';
import { Actor } from '../../core/quorra';
import { showRegisterModel } from '../../core/util';
import { optional } from '../../core/visit';
import { askForStore, isOpen } from '../../zokit/biz/find-store';
import { GoodsListPageActor, GoodsListPageStore } from '../../zokit/goods-list/store';
import { hasVexorIndex } from './webapi';

interface InfoState {
  /** Null until it is known. */
  store: StoreBaseResponse | null;
  /** The store has people to chat with; undefined until that is known. */
  serviceFlag?: boolean;
  /** Its home is a decorated page; else its newest goods show. */
  showVexorBox: boolean;
  /** Null until it is known. */
  menuList: readonly HoverMenuItem[] | null;
  isMenuBoxFlag: boolean;
}

class StoreMainInfoActor extends Actor<InfoState> {
  defaultState(): InfoState {
    return { store: null, serviceFlag: undefined, showVexorBox: false, menuList: null, isMenuBoxFlag: false };
  }
}

export class StoreMainStore extends GoodsListPageStore<StoreMainInfoActor> {
  /** Brings the newest goods up to date; their list hands it over. */
  private refreshSku: () => unknown = () => undefined;

  bindActor() {
    return [new GoodsListPageActor(), new StoreMainInfoActor()];
  }

  keepRefresh(_: unknown, renew: () => unknown): void {
    this.refreshSku = renew;
  }

  async init(storeId: Id): Promise<boolean> {
    // What an earlier start still waits for would overtake this one.
    this.restartVisit();
    this.loadTerms();
    void this.loadMenu();
    void this.loadService(storeId);
    const home = this.wait(hasVexorIndex(storeId));
    const store = await askForStore(this, storeId);
    if (store === undefined) return false;
    if (store) {
      myPvUvStatis('StoreMain', undefined, store.companyInfoId);
      this.set({ store });
    }
    // Nothing lies over the word that the store is closed.
    if (store && isOpen(store.storeResponseState)) void home.then((isDecorated) => this.showHome(storeId, isDecorated));
    return true;
  }

  /** Coupons are the last thing to come, and only once it is known what they come over. */
  private async showHome(storeId: Id, isDecorated: boolean | null): Promise<void> {
    if (isDecorated === null) return;
    this.set({ showVexorBox: isDecorated });
    if (!(await this.wait(isLogin()))) return;
    const coupons = await this.ask(storeBaseController.entryCoupons.ask(globals.customerId, storeId), optional);
    this.whenOnTop(() => showRegisterModel(coupons?.context));
  }

  private async loadMenu(): Promise<void> {
    const answer = await this.ask(hoverNavMobileController.getByMain.ask(0), optional);
    this.set({ menuList: answer?.context?.hoverNavMobileVO?.navItems ?? [] });
  }

  private async loadService(storeId: Id): Promise<void> {
    const answer = await this.ask(qQServiceController.qqDetail.ask(storeId, 2));
    this.set({ serviceFlag: offeredQQAccounts(answer?.context ?? {}).length > 0 });
  }

  /** Opens or closes the menu. */
  handClick(isMenuBoxFlag: boolean): void {
    this.set({ isMenuBoxFlag });
  }

  /** Follows the store, or no longer. Either starts the page over. */
  async changeFollow(storeId: Id): Promise<void> {
    // The page loads anew with the login, and the buyer sees first whether the store is followed already.
    if (!isLoginOrNotOpen()) return msg.emit('loginModal:toggleVisible');
    const isFollowed = !this.state().store?.isFollowed;
    const { add, delete_ } = storeFollowBaseController;
    if (!(await this.send(isFollowed ? add.ask({ storeId }) : delete_.ask({ storeIds: [storeId] })))) return;
    const { store } = this.state();
    if (store) this.set({ store: { ...store, isFollowed } });
    await this.ifOnTop(() => {
      if (!this.state().showVexorBox) this.refreshSku();
      return this.init(storeId);
    });
  }
}
