import { showcaseController, type AppIndexPageConfig, type ShowcaseFloor } from '../../api/showcase';
import { mobileSettingController } from '../../api/system/operations';
import type { AppUpgradeGetResponse } from '../../api/system/records';
import { cache } from '../../core/cache';
import { config } from '../../core/config';
import { msg } from '../../core/msg';
import { Actor, Store } from '../../core/quorra';
import { storage } from '../../core/storage';
import { optional } from '../../core/visit';

interface HomeState {
  goodsList: readonly ShowcaseFloor[];
  /** Nothing until the banner is known, and when there is none. */
  advList?: AppIndexPageConfig['APP_INDEX_BANNER_IMG'];
  /** Nothing until they are known. */
  newMessageList?: readonly string[];
}

/** Each press on the home tab opens the page anew; what it last showed stands there until the new answer comes. */
let lastShown: Pick<HomeState, 'goodsList' | 'advList'> | undefined;
// Prices and adverts may be meant for that customer alone.
msg.on('customer:changed', () => (lastShown = undefined));

/** What the blocks of the home page show. */
class GoodsActor extends Actor<HomeState> {
  defaultState(): HomeState {
    return { goodsList: [], advList: undefined, newMessageList: undefined, ...lastShown };
  }
}

export class AppStore extends Store<GoodsActor> {
  bindActor() {
    return [new GoodsActor()];
  }

  /** Loads what the shop's operators have put on the page, and the news beside it. */
  async init(): Promise<boolean> {
    void this.newMessage();
    const page = await this.read(showcaseController.appIndex.ask({ additionalProp1: 0, additionalProp2: 0, additionalProp3: 0 }));
    if (!page) return false;
    const floors = [
      page.APP_INDEX_FLOOR1,
      page.APP_INDEX_FLOOR2,
      page.APP_INDEX_FLOOR3,
      page.APP_INDEX_FLOOR4,
      page.APP_INDEX_FLOOR5,
      page.APP_INDEX_FLOOR8,
    ];
    lastShown = { advList: page.APP_INDEX_BANNER_IMG, goodsList: floors.filter((floor): floor is ShowcaseFloor => !!floor) };
    this.set(lastShown);
    return true;
  }

  async newMessage(): Promise<void> {
    const news = await this.read(showcaseController.appCarousel.ask(), optional);
    // What a renewal can't have stays as it was.
    if (!news && this.state().newMessageList) return;
    const { buyerName = [], companyInfoList = [], project_customers = [] } = news ?? {};
    this.set({ newMessageList: [...buyerName, ...companyInfoList, ...project_customers] });
  }

  /** Offers another published version, whether higher or lower, unless the user has put that one off. */
  async upgradeSetting(): Promise<void> {
    const upgrade = await this.read(mobileSettingController.getAppUpgrade.ask(), optional);
    if (!upgrade || upgrade.latestVersion === config.CURRENT_VERSION) return;
    const putOff = await this.wait(storage.getJson<{ cacheVersion: string }>(cache.DO_NOT_NOTICE_AGAIN));
    if (putOff?.cacheVersion === upgrade.latestVersion) return;
    this.showUpgradeModal(upgrade);
    if (putOff) await storage.setJson(cache.DO_NOT_NOTICE_AGAIN, { cacheVersion: '' });
  }

  showUpgradeModal(upgradeInfo: AppUpgradeGetResponse): void {
    const upgradeDesc = upgradeInfo.upgradeDesc?.replace(/\r?\n/g, '<br/>') || '无';
    msg.emit('upgrade-modal:visible', { upgradeInfo, modalVisible: true, upgradeDesc });
  }
}
