import type { GrouponDetails } from '../../api/goods/detail';
import type { GrouponInstanceByActivityIdResponse, GrouponInstanceWithCustomerInfoVO } from '../../api/groupon/records';
import { Actor } from '../../core/quorra';

interface SpellGroupGrouponState {
  /** The activity, and what the buyer may do in it. */
  grouponDetails: GrouponDetails;
  /** Groups that can be joined. */
  grouponInsts: readonly GrouponInstanceWithCustomerInfoVO[];
  /** The list of all of them is open. */
  waitGroupModal: boolean;
  /** The group to announce. */
  grouponInst: GrouponInstanceByActivityIdResponse | null;
  /** The group announced last. */
  oldGroupNo: string;
}

export class SpellGroupGrouponActor extends Actor<SpellGroupGrouponState> {
  defaultState(): SpellGroupGrouponState {
    return { grouponDetails: {}, grouponInsts: [], waitGroupModal: false, grouponInst: null, oldGroupNo: '' };
  }
}
