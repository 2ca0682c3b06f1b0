/*
 * Loads and keeps what the member page shows. The buyer's name and the membership are asked for
 * side by side, and only the membership decides whether `init` succeeds.
 */
import type { Id } from '../../api/client';
import type { StoreCustSystemResponse } from '../../api/stores/records';
import { getUserName } from '../../core/login-state';
import { tipped } from '../../core/page';
import { myPvUvStatis } from '../../core/page-view';
import { Actor, Store } from '../../core/quorra';
import { askAboutStore } from '../../zokit/biz/find-store';
import { askForMember } from '../../zokit/stores/ask-for-member';

interface MemberState extends Partial<StoreCustSystemResponse> {
  customerName?: string;
}

class StoreMemberActor extends Actor<MemberState> {
  defaultState(): MemberState {
    return { level: null, levelList: [], store: undefined, customerName: undefined };
  }
}

export class StoreMemberStore extends Store<StoreMemberActor> {
  bindActor() {
    return [new StoreMemberActor()];
  }

  async init(storeId: Id): Promise<boolean> {
    // Not awaited: a slow name doesn't hold up the page, and a failure goes to `tipped` instead of
    // failing the start.
    void this.wait(getUserName()).then((customerName) => this.set({ customerName }), tipped);
    const answer = await askAboutStore(this, askForMember(storeId), ({ store }) => store?.storeResponseState);
    // Null counts as a finished start with nothing to show, so it gives true; undefined gives
    // false.
    if (!answer) return answer === null;
    const { level = null, levelList = [], store } = answer;
    myPvUvStatis('StoreMember', undefined, store?.companyInfoId);
    this.set({ level, levelList, store });
    return true;
  }
}
