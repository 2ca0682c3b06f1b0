import { distributionController, distributionMiniProgramController } from '../../api/distribution/operations';
import type { DistributionCustomerVO } from '../../api/distribution/records';
import { globals } from '../../core/globals';
import { tipped } from '../../core/page';
import { Actor } from '../../core/quorra';
import { GoodsListPageActor, GoodsListPageStore } from '../../zokit/goods-list/store';

interface ShopState {
  customerInfo: Partial<DistributionCustomerVO>;
  /** What the shop is called, behind its owner's name. */
  shopName: string;
  /** Ground of the shop's poster. */
  shopShareImg: string;
  /** Picture of the code that leads to the shop. */
  shopShareCode: string;
  shareVisible: boolean;
}

class DistributionShopIndexActor extends Actor<ShopState> {
  defaultState(): ShopState {
    return { customerInfo: {}, shopName: '', shopShareImg: '', shopShareCode: '', shareVisible: false };
  }
}

const optional = { isOptional: true };

export class DistributionShopIndexStore extends GoodsListPageStore<DistributionShopIndexActor> {
  private renewGoods?: () => Promise<void>;
  private isStale = false;

  bindActor() {
    return [new GoodsListPageActor(), new DistributionShopIndexActor()];
  }

  /** The goods neither wait for any of this nor fail with it. */
  init(): void {
    for (const load of [this.loadOwner(), this.loadName(), this.loadGround()]) load.catch(tipped);
  }

  private async loadOwner(): Promise<void> {
    const found = await this.read(distributionController.queryDistributorInfoByCustomerId.ask(), optional);
    this.set({ customerInfo: found?.distributionCustomerVO ?? {} });
  }

  private async loadName(): Promise<void> {
    const found = await this.read(distributionController.getSettingAndInvitor.ask(), optional);
    this.set({ shopName: found?.distributionSettingSimVO?.shopName ?? '' });
  }

  private async loadGround(): Promise<void> {
    const found = await this.read(distributionController.getSetting.ask({ inviteeId: globals.customerId }), optional);
    this.set({ shopShareImg: found?.distributionSettingSimVO?.shopShareImg ?? '' });
  }

  /** Each poster gets a code of its own. */
  async openShareVisible(): Promise<void> {
    const request = { tag: 'shop', inviteeId: globals.customerId } as const;
    const code = await this.ask(distributionMiniProgramController.distributionMiniProgramQrCode.ask(request));
    if (code) this.ifOnTop(() => this.set({ shopShareCode: code.context ?? '', shareVisible: true }));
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
