import type { Id } from '../../api/client';
import { grouponGoodsStatus, type GrouponGoodsViewByIdResponse } from '../../api/goods/detail';
import { goodsBaseController } from '../../api/goods/operations';
import { grouponBaseController } from '../../api/groupon/operations';
import { GROUP_WAITING } from '../../api/groupon/records';
import { grouponDetailsOf } from '../../api/groupon/rules';
import { isLoginOrNotOpen } from '../../core/login-state';
import { msg } from '../../core/msg';
import { goTo } from '../../core/pages';
import { optional, untold } from '../../core/visit';
import { GoodsPageActor } from '../../zokit/goods-detail/actor';
import { GoodsPageStore } from '../../zokit/goods-detail/store';
import { SpellGroupGrouponActor } from './actor';

const askForGoods = (skuId: Id) => {
  const { grouponGoodsDetailLogin, grouponGoodsDetailUnLogin } = goodsBaseController;
  return (isLoginOrNotOpen() ? grouponGoodsDetailLogin : grouponGoodsDetailUnLogin).ask(skuId);
};

export class SpellGroupDetailStore extends GoodsPageStore<SpellGroupGrouponActor> {
  /** Answers whether the goods is there. */
  private opening: Promise<boolean> = Promise.resolve(false);

  bindActor() {
    return [new GoodsPageActor(), new SpellGroupGrouponActor()];
  }

  init(skuId?: Id): Promise<boolean> {
    this.opening = skuId ? this.load(skuId) : this.leave();
    return this.opening;
  }

  private async load(skuId: Id): Promise<boolean> {
    const request = askForGoods(skuId);
    if (!(await this.openGoods(request, skuId))) return false;
    this.showGroups((await request).context);
    void this.loadStore();
    void this.loadFacts();
    void this.fetchBaseConfig();
    return true;
  }

  private showGroups(answer: GrouponGoodsViewByIdResponse): void {
    const grouponDetails = grouponDetailsOf(answer);
    // The chooser lapses with the state that it was opened for.
    if (grouponDetails?.grouponDetailOptStatus !== this.state().grouponDetails.grouponDetailOptStatus) this.changeRetailSaleVisible(false);
    this.set({ grouponDetails: grouponDetails ?? {}, grouponInsts: answer.grouponInstanceList ?? [] });
  }

  /** Brings the groups up to date. The SKU on show stays. */
  async renewGroups(): Promise<void> {
    const answer = await this.ask(askForGoods(this.state().goodsInfo.goodsInfoId), optional);
    if (answer?.context) this.showGroups(answer.context);
  }

  /** Opens the chooser for a new group. A visitor logs in first, and may turn out to be in a group already. */
  openGroup(): void {
    if (isLoginOrNotOpen()) return this.changeRetailSaleVisible(true);
    const callBack = async () => {
      // The page loads anew for whoever has logged in.
      const isThere = await this.opening;
      if (isThere && this.state().grouponDetails.grouponDetailOptStatus === grouponGoodsStatus.open) this.changeRetailSaleVisible(true);
    };
    msg.emit('loginModal:toggleVisible', { callBack: () => void callBack() });
  }

  /** The last minute is too short to buy. A page that is covered doesn't take away what lies over it. */
  leaveEndingActivity(): void {
    this.ifOnTop(() => goTo('Main'));
  }

  toggleWaitGroupModal(waitGroupModal: boolean): void {
    this.set({ waitGroupModal });
  }

  /** Announces a new group until it is asked for the next one. Answers whether the shop could tell. */
  async getGrouponLatestInstanceByActivityId(grouponActivityId: string): Promise<boolean> {
    const request = grouponBaseController.getGrouponLatestInstanceByActivityId.ask({ grouponActivityId, grouponStatus: GROUP_WAITING });
    const answer = await this.ask(request, untold);
    const { grouponInstance, customerName } = answer?.context ?? {};
    const isNew = !!grouponInstance && !!customerName && grouponInstance.grouponNo !== this.state().oldGroupNo;
    this.set(isNew ? { grouponInst: { grouponInstance, customerName }, oldGroupNo: grouponInstance.grouponNo } : { grouponInst: null });
    return !!answer;
  }
}
