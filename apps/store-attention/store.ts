import type { Id } from '../../api/client';
import type { Page } from '../../api/page';
import { storeFollowBaseController } from '../../api/stores/operations';
import type { StoreHead } from '../../api/stores/records';
import type { ResponseEnvelope } from '../../core/fetch';
import { tip } from '../../core/msg';
import { Actor, Store } from '../../core/quorra';
import { tellRefusal } from '../../zokit/list/paged-rows';
import { sendIfSure } from '../../zokit/overlay/sure';

interface AttentionState {
  isEdit: boolean;
  /** Of the rows on the screen. */
  storeIds: readonly Id[];
  checkedStoreIds: readonly Id[];
  /** Of all pages; null until the first answer. */
  attentionNum: number | null;
}

class StoreAttentionActor extends Actor<AttentionState> {
  defaultState(): AttentionState {
    return { isEdit: false, storeIds: [], checkedStoreIds: [], attentionNum: null };
  }
}

export class StoreAttentionStore extends Store<StoreAttentionActor> {
  /** Loads the list anew; it hands this over. */
  private reload: () => unknown = () => undefined;

  bindActor() {
    return [new StoreAttentionActor()];
  }

  initToRefresh(reload: () => unknown): void {
    this.reload = reload;
  }

  changeEditStatus(): void {
    this.set({ isEdit: !this.state().isEdit });
  }

  /** Hears of each page of the list, which ends the editing. */
  handleDataReached(answer: ResponseEnvelope<Partial<Page<StoreHead>> | null>): void {
    const { context } = answer;
    if (!context) return tellRefusal(answer);
    const { content = [] } = context;
    const added = content.map(({ storeId }) => storeId);
    this.set({
      isEdit: false,
      checkedStoreIds: [],
      // Pages come again when the list is brought up to date.
      storeIds: context.number ? [...new Set([...this.state().storeIds, ...added])] : added,
      attentionNum: context.totalElements ?? 0,
    });
  }

  setCheckedStore(checkedStoreIds: readonly Id[]): void {
    this.set({ checkedStoreIds });
  }

  /** Ticks or clears the box of one store. */
  checkStore(storeId: Id): void {
    const { checkedStoreIds: before } = this.state();
    this.set({ checkedStoreIds: before.includes(storeId) ? before.filter((id) => id !== storeId) : [...before, storeId] });
  }

  async deleteAttention(): Promise<void> {
    const storeIds = [...this.state().checkedStoreIds];
    if (!storeIds.length) return tip('请选择需要取消关注的店铺');
    await sendIfSure({
      title: '取消关注',
      text: '确定要取消关注所选店铺？',
      send: () => this.send(storeFollowBaseController.delete_.ask({ storeIds })),
      tip: '取消关注成功',
      reload: () => this.reload(),
    });
  }
}
