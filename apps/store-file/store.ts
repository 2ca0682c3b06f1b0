/*
 * Loads what is known of one store, then the buyer's standing with it. init starts the side
 * requests at once but waits for the store document only, since that tells whether the rights come
 * from the shop's level paths or from the store's own. The answers land in one state, and one that
 * fails leaves its own part empty and the others usable. storeId has to be set before loadRights
 * runs, because its helpers ask with it.
 */
import type { Id } from '../../api/client';
import { SELF_RUN } from '../../api/goods/records';
import { customerLevelBaseController, customerLevelRightsBaseController } from '../../api/points/operations';
import { storeBaseController, storeLevelBaseController } from '../../api/stores/operations';
import type { StoreCustSystemResponse, StoreDocumentResponse } from '../../api/stores/records';
import { levelConditions } from '../../api/stores/rules';
import { systemGrowthValueConfigController } from '../../api/system/operations';
import { getUserName } from '../../core/login-state';
import { tipped, type Opening } from '../../core/page';
import { myPvUvStatis } from '../../core/page-view';
import { Actor, Store } from '../../core/quorra';
import { optional } from '../../core/visit';
import { isShow } from '../../zokit/biz/evaluation';
import { askAboutStore, heedState } from '../../zokit/biz/find-store';
import { askForMember } from '../../zokit/stores/ask-for-member';
import type { LevelRow } from '../../zokit/stores/member-rights';

/** The buyer's level as far as the level paths tell it. */
interface Standing extends Partial<LevelRow> {
  /** What led to it. */
  note: string;
}

interface FileState {
  /** Null until it is there, and of a store that is gone. */
  storeArchives: StoreDocumentResponse | null;
  /** The shop shows evaluations. */
  isShow: boolean;
  customerName?: string;
  /** Of a self-run store: orders earn growth values, which make its levels. */
  growthValueIsOpen: boolean;
  /**
   * Follows the membership request alone: it can be ready while standing or levelList is null, and
   * failed while both are filled.
   */
  rightsPhase: Opening['phase'];
  /** Filled for members. */
  level: StoreCustSystemResponse['level'];
  standing: Standing | null;
  /** Null when they could not be had. */
  levelList: readonly LevelRow[] | null;
}

class StoreFileActor extends Actor<FileState> {
  defaultState(): FileState {
    return {
      storeArchives: null,
      isShow: false,
      customerName: undefined,
      growthValueIsOpen: false,
      rightsPhase: 'loading',
      level: null,
      standing: null,
      levelList: null,
    };
  }
}

export type FileTab = 'members' | 'archives' | 'qualifications';

class StoreFileTabActor extends Actor<{ activeKey: FileTab }> {
  defaultState(): { activeKey: FileTab } {
    return { activeKey: 'archives' };
  }
}

/**
 * False as well while no document is there, so it should be asked only after storeArchives has
 * been set.
 */
export const isSelfRun = (store: StoreDocumentResponse | null): boolean => store?.companyType === SELF_RUN;

export class StoreFileStore extends Store<StoreFileActor | StoreFileTabActor> {
  private storeId: Id = '';

  bindActor() {
    return [new StoreFileActor(), new StoreFileTabActor()];
  }

  /**
   * Resolves to true once the document is in the state. Without one, null still counts as opened
   * and leaves storeArchives null, while undefined gives false.
   */
  async init(storeId: Id): Promise<boolean> {
    this.storeId = storeId;
    this.wait(isShow()).then((shown) => this.set({ isShow: shown }), tipped);
    this.wait(getUserName()).then((customerName) => this.set({ customerName }), tipped);
    // Both requests start before the document is awaited, so they run beside it. The membership
    // request is handed on to loadRights, which then need not ask a second time.
    const member = this.ask(askForMember(storeId), optional);
    const growth = this.ask(systemGrowthValueConfigController.isGrowthValueOpen.ask(), optional);
    const storeArchives = await askAboutStore(this, storeBaseController.queryStoreDocument.ask({ storeId }));
    if (!storeArchives) return storeArchives === null;
    myPvUvStatis('StoreFile', undefined, storeArchives.companyInfoId);
    // This has to come before loadRights, which reads the company type from the state. In the
    // other order a self-run store would be asked for a merchant's levels.
    this.set({ storeArchives });
    // Neither this nor the rights hold up init; they fill the state when they come. No answer
    // counts as growth values being off.
    void growth.then((answer) => this.set({ growthValueIsOpen: !!answer?.context?.open }));
    void this.loadRights(member);
    return true;
  }

  /** The buyer's standing and the store's levels. Each shows without the other. */
  async loadRights(member = this.ask(askForMember(this.storeId), optional)): Promise<void> {
    // Called without an argument it asks for membership anew. Only the phase is reset, so the
    // former level, standing and list stay in the state until the new ones replace them.
    this.set({ rightsPhase: 'loading' });
    const isOfShop = isSelfRun(this.state().storeArchives);
    // The three run side by side and are set in one step, when the slowest has ended.
    const [answer, standing, levelList] = await Promise.all([
      member,
      isOfShop ? this.standingInShop() : this.standingInStore(),
      isOfShop ? this.levelsOfShop() : this.levelsOfStore(),
    ]);
    this.set({ rightsPhase: answer ? 'ready' : 'failed', level: answer?.context?.level, standing, levelList });
    heedState(this, answer?.context?.store?.storeResponseState);
  }

  private async standingInShop(): Promise<Standing | null> {
    const own = await this.read(customerLevelBaseController.getCustomerLevelRightsInfos.ask(), optional);
    return own && { name: own.customerLevelName, discount: own.customerLevelDiscount, note: `成长值:${own.customerGrowthValue ?? 0}` };
  }

  /**
   * A buyer without a level still has a standing: with storeLevelVO null, 3 orders and 1200 spent,
   * name and discount are undefined and the note reads "当前购物 3笔 消费1200元". Null is kept for a
   * request that brought nothing.
   */
  private async standingInStore(): Promise<Standing | null> {
    const own = await this.read(storeLevelBaseController.queryStoreCustomerLevel.ask(this.storeId), optional);
    if (!own) return null;
    const { storeLevelVO, totalOrder = 0, totalAmount = 0 } = own;
    return { name: storeLevelVO?.levelName, discount: storeLevelVO?.discountRate, note: `当前购物 ${totalOrder}笔 消费${totalAmount}元` };
  }

  /**
   * No answer stays null, whereas an answer without a list becomes an empty array, so the two can
   * be told apart.
   */
  private async levelsOfShop(): Promise<readonly LevelRow[] | null> {
    const answer = await this.ask(customerLevelRightsBaseController.queryCustomerLevelRightsList.ask(), optional);
    return (
      answer &&
      (answer.context?.customerLevelVOList ?? []).map(({ customerLevelName: name, customerLevelDiscount: discount, growthValue = 0 }) => ({
        name,
        discount,
        terms: String(growthValue),
      }))
    );
  }

  /**
   * Each condition takes a line, the later ones led by "或": 5 orders or an amount of 1000 gives
   * "购物满5笔\n或消费1000元".
   */
  private async levelsOfStore(): Promise<readonly LevelRow[] | null> {
    const answer = await this.ask(storeLevelBaseController.queryStoreLevelList.ask(this.storeId), optional);
    return (
      answer &&
      (answer.context?.storeLevelVOList ?? []).map((level) => ({
        name: level.levelName,
        discount: level.discountRate,
        terms: levelConditions(level).join('\n或'),
      }))
    );
  }

  switchTab(activeKey: FileTab): void {
    this.set({ activeKey });
  }
}
