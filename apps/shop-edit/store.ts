import { distributorGoodsInfoController } from '../../api/distribution/operations';
import type { ShopGoodsPlace } from '../../api/distribution/records';
import type { EsGoodsInfo, EsGoodsInfoResponse } from '../../api/goods/lists';
import { goodsInfoBaseController } from '../../api/goods/operations';
import { latest } from '../../core/latest';
import { msg } from '../../core/msg';
import { tipped } from '../../core/page';
import { Actor, Store } from '../../core/quorra';
import { optional } from '../../core/visit';

interface ShopEditState {
  /** Rows with name and price; else pictures, four to a line. */
  listView: boolean;
  /** All goods of the own shop, in their order. */
  shopSkuList: readonly EsGoodsInfo[];
}

class ShopEditActor extends Actor<ShopEditState> {
  defaultState(): ShopEditState {
    return { listView: true, shopSkuList: [] };
  }
}

/** The shop has no more on one page. */
const MOST = 500;

/** Rows without their goods can be neither shown nor put into order. */
const rowsOf = (found?: EsGoodsInfoResponse | null): EsGoodsInfo[] => (found?.esGoodsInfoPage?.content ?? []).filter(({ goodsInfo }) => goodsInfo);

const entry = ({ goodsInfo }: EsGoodsInfo, sequence: number): ShopGoodsPlace => ({
  id: String(goodsInfo.distributionGoodsInfoId),
  goodsInfoId: goodsInfo.goodsInfoId,
  goodsId: goodsInfo.goodsId ?? '',
  sequence,
  storeId: goodsInfo.storeId ?? '',
});

export class ShopEditStore extends Store<ShopEditActor> {
  /**
   * What changes the shop goes one by one: an order must not bring back what is being removed. The editor that is opened
   * next waits for it too, or it would show the shop as it was.
   */
  private static last: Promise<void> = Promise.resolve();
  private readonly drops = latest();
  private isTelling = false;
  /** As the back-end has them. */
  private saved: readonly string[] = [];

  bindActor() {
    return [new ShopEditActor()];
  }

  async init(): Promise<boolean> {
    await this.wait(ShopEditStore.last);
    const found = await this.read(goodsInfoBaseController.shopSkuList.ask({ pageNum: 0, pageSize: MOST }));
    if (!found) return false;
    const shopSkuList = rowsOf(found);
    this.set({ shopSkuList });
    this.saved = shopSkuList.map(({ id }) => id);
    return true;
  }

  changeListView(): void {
    this.set({ listView: !this.state().listView });
  }

  /** Goods that were still being added, or taken out, come and go as the shop has them; the order stays. */
  shopChanged(): void {
    if (this.isTelling) return;
    this.inTurn(async () => {
      // Others wait for their turn: it must end, also once the page is left.
      const answer = await this.send(goodsInfoBaseController.shopSkuList.ask({ pageNum: 0, pageSize: MOST }), optional);
      if (!answer) return;
      const rows = rowsOf(answer.context);
      const shown = this.state().shopSkuList.filter(({ id }) => rows.some((row) => row.id === id));
      this.set({ shopSkuList: [...shown, ...rows.filter(({ id }) => !shown.some((row) => row.id === id))] });
      this.saved = rows.map(({ id }) => id);
    }).catch(tipped);
  }

  private tellOthers(): void {
    this.isTelling = true;
    msg.emit('ownShop:changed');
    this.isTelling = false;
  }

  private inTurn(run: () => Promise<void>): Promise<void> {
    const turn = ShopEditStore.last.then(run);
    ShopEditStore.last = turn.catch(() => undefined);
    return turn;
  }

  delCommodityDistribution(goodsInfoId: string): Promise<void> {
    return this.inTurn(async () => {
      if (!(await this.send(distributorGoodsInfoController.deleteF.ask({ goodsInfoId })))) return;
      this.set({ shopSkuList: this.state().shopSkuList.filter(({ goodsInfo }) => goodsInfo.goodsInfoId !== goodsInfoId) });
      this.tellOthers();
    });
  }

  /** Shows a new order at once. Of several in a row the newest is saved; after a refusal the saved one is back. */
  save(shopSkuList: readonly EsGoodsInfo[]): Promise<void> {
    this.set({ shopSkuList });
    const isLast = this.drops();
    return this.inTurn(async () => {
      if (!isLast()) return;
      const rows = this.state().shopSkuList;
      const request = { distributorGoodsInfoDTOList: rows.map(entry) };
      if (await this.send(distributorGoodsInfoController.modifySequence.ask(request))) {
        this.saved = rows.map(({ id }) => id);
        this.tellOthers();
      } else if (isLast()) {
        const placeOf = ({ id }: EsGoodsInfo) => this.saved.indexOf(id);
        this.set({ shopSkuList: [...this.state().shopSkuList].sort((a, b) => placeOf(a) - placeOf(b)) });
      }
    });
  }
}
