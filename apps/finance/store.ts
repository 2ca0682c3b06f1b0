import { Actor, Store } from '../../core/quorra';

interface FinanceState {
  modalVisible: boolean;
  /** JSON text of the offer touched last. */
  bitSubtitle: string;
}

class FinanceActor extends Actor<FinanceState> {
  defaultState(): FinanceState {
    return { modalVisible: false, bitSubtitle: '' };
  }
}

export class FinanceStore extends Store<FinanceActor> {
  bindActor() {
    return [new FinanceActor()];
  }

  updateModalVisible(modalVisible: boolean): void {
    this.set({ modalVisible });
  }

  /** Shows what an offer is about. */
  forward(bitSubtitle?: string | null): void {
    this.set({ modalVisible: true, bitSubtitle: bitSubtitle ?? '' });
  }
}
