/*
 * Loads the customer's level, the list of levels and the text of the rules. The three requests run
 * side by side, and each sets its own field when its answer comes, so a slow or failed one doesn't
 * hold back the others.
 */
import type { CustomerLevelVO, CustomerLevelWithRightsByCustomerIdResponse } from '../../api/points/levels';
import { bossCustomerController, customerLevelBaseController, customerLevelRightsBaseController } from '../../api/points/operations';
import { Actor, Store } from '../../core/quorra';
import { type AskOptions, optional } from '../../core/visit';

interface GrowthValueState {
  /** The customer's level; missing while it loads, null where it could not be had. So is the list of all levels. */
  own: CustomerLevelWithRightsByCustomerIdResponse | null | undefined;
  levels: readonly CustomerLevelVO[] | null | undefined;
  rules: string;
}

class GrowthValueActor extends Actor<GrowthValueState> {
  defaultState(): GrowthValueState {
    return { own: undefined, levels: undefined, rules: '' };
  }
}

export class GrowthValueStore extends Store<GrowthValueActor> {
  bindActor() {
    return [new GrowthValueActor()];
  }

  /**
   * Settles with what load says; the rules run beside it, and missing rules don't make the opening
   * fail.
   */
  init(): Promise<boolean> {
    void this.loadRules();
    return this.load();
  }

  private async loadRules(): Promise<void> {
    const rules = await this.read(bossCustomerController.queryGrowthValueIntroduction.ask(), optional);
    this.set({ rules: rules?.remark ?? '' });
  }

  /** What is there stays where nothing newer can be had. */
  async load(options?: AskOptions): Promise<boolean> {
    // A failed first reading turns undefined into null; a failed later one keeps the level already
    // shown.
    const loadOwn = async () => {
      const own = await this.read(customerLevelBaseController.getCustomerLevelRightsInfos.ask(), options);
      this.set({ own: own ?? this.state().own ?? null });
    };
    const loadLevels = async () => {
      const list = await this.read(customerLevelRightsBaseController.queryCustomerLevelRightsList.ask(), options);
      // An answer without a list counts as an empty list; with no answer the former list stays, or
      // else null.
      this.set({ levels: (list && (list.customerLevelVOList ?? [])) ?? this.state().levels ?? null });
    };
    await Promise.all([loadOwn(), loadLevels()]);
    // Tells whether there is something to show, not whether this reading worked: kept data and an
    // empty list count as true.
    return !!this.state().own && !!this.state().levels;
  }

  refresh(): void {
    void this.load(optional);
  }
}
