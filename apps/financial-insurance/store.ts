import { Actor, Store } from '../../core/quorra';

interface ListState {
  /** What the rows are asked for with. */
  form: { readonly insCode: string };
}

class ListActor extends Actor<ListState> {
  defaultState(): ListState {
    return { form: { insCode: '' } };
  }
}

export class FinancialInsuranceStore extends Store<ListActor> {
  bindActor() {
    return [new ListActor()];
  }

  /** Each letter searches. */
  handleQueryString(insCode: string): void {
    this.set({ form: { insCode } });
  }
}
