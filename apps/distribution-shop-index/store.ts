import { distributionController, distributionMiniProgramController } from '../../api/distribution/operations';
import type { DistributionCustomerVO } from '../../api/distribution/records';
import { globals } from '../../core/globals';
import { tip } from '../../core/msg';
import { tipped } from '../../core/page';
import { Actor } from '../../core/quorra';
import { optional } from '../../core/visit';
import { readOwner } from '../../zokit/distribution/own-shop';
import { GoodsListPageActor, GoodsListPageStore } from '../../zokit/goods-list/store';
import { NO_CODE } from '../../zokit/share/poster';

interface ShopState {
  /** The distributor. Null until it is known who that is. */
  owner: DistributionCustomerVO | null;
  /** What the shop is called, behind its owner's name. */
  shopName: string;
  /** Ground of the shop's poster; empty if it has none, null until that is known. */
  shopShareImg: string | null;
  /** Picture of the code that leads to the shop. */
  shopShareCode: string;
  shareVisible: boolean;
}

class DistributionShopIndexActor extends Actor<ShopState> {
  defaultState(): ShopState {
    return { owner: null, shopName: '', shopShareImg: null, shopShareCode: '', shareVisible: false };
  }
}

export class DistributionShopIndexStore extends GoodsListPageStore<DistributionShopIndexActor> {
  private renewGoods?: () => Promise<void>;
  private isStale = false;

  bindActor() {
    return [new GoodsListPageActor(), new DistributionShopIndexActor()];
  }

  /** The goods neither wait for any of this nor fail with it. */
  init(): void {
    for (const load of [this.loadName(), this.loadGround()]) load.catch(tipped);
  }

  async loadOwner(): Promise<void> {
    const owner = await readOwner(this);
    if (owner) this.set({ owner });
  }

  private async loadName(): Promise<void> {
    const found = await this.read(distributionController.getSettingAndInvitor.ask(), optional);
    this.set({ shopName: found?.distributionSettingSimVO?.shopName ?? '' });
  }

  private async loadGround(): Promise<void> {
    const found = await this.read(distributionController.getSetting.ask({ inviteeId: globals.customerId }), optional);
    if (found) this.set({ shopShareImg: found.distributionSettingSimVO?.shopShareImg ?? '' });
  }

  /** Each poster gets a code of its own. What else of it didn't come with the page is asked for again. */
  async openShareVisible(): Promise<void> {
    const request = { tag: 'shop', inviteeId: globals.customerId } as const;
    const { owner, shopShareImg } = this.state();
    const [answer] = await Promise.all([
      this.ask(distributionMiniProgramController.distributionMiniProgramQrCode.ask(request), optional),
      owner ?? this.loadOwner(),
      shopShareImg ?? this.loadGround(),
    ]);
    const shopShareCode = answer?.context;
    if (!shopShareCode || !this.state().owner || this.state().shopShareImg === null) return tip(NO_CODE);
    this.ifOnTop(() => this.set({ shopShareCode, shareVisible: true }));
  }

  closeShareVisible(): void {
    this.set({ shareVisible: false });
  }

  takeList(_reload: unknown, renew: () => Promise<void>): void {
    this.renewGoods = renew;
  }

  /** Brings the goods up to date as soon as somebody sees them, once for however many changes. */
  shopChanged(): void {
    if (this.isStale) return;
    this.isStale = true;
    this.whenOnTop(() => {
      this.isStale = false;
      this.renewGoods?.().catch(tipped);
    });
  }
}
