import type { Id } from '../../api/client';
import type { ReturnFlowState } from '../../api/returns/records';
import { Actor, Store } from '../../core/quorra';
import { cancelReturn } from '../../zokit/returns/cancel';

export type TabKey = ReturnFlowState | 'all';

class RefundListActor extends Actor<{ key: TabKey }> {
  defaultState(): { key: TabKey } {
    return { key: 'all' };
  }
}

export class RefundListStore extends Store<RefundListActor> {
  /** Loads the list anew; it hands this over. */
  private toRefresh: () => unknown = () => undefined;

  bindActor() {
    return [new RefundListActor()];
  }

  initToRefresh(reload: () => unknown): void {
    this.toRefresh = reload;
  }

  onTabChange(key: TabKey): void {
    this.set({ key });
  }

  cancel(rid: Id): Promise<void> {
    return cancelReturn(this, rid, () => this.toRefresh());
  }
}
