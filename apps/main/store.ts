import type { ShowcaseFloor } from '../../api/showcase';
import type { AppUpgradeGetResponse } from '../../api/system/records';
import { cache } from '../../core/cache';
import { config } from '../../core/config';
import { msg } from '../../core/msg';
import { tipped } from '../../core/page';
import { Store } from '../../core/quorra';
import { storage } from '../../core/storage';
import * as actor from './actor';
import * as webApi from './webapi';

const { SUCCESS_CODE, CURRENT_VERSION } = config;

export class AppStore extends Store<actor.GoodsActor> {
  bindActor() {
    return [new actor.GoodsActor()];
  }

  setData<K extends actor.Field['field']>(field: K, value: Extract<actor.Field, { field: K }>['value']): void {
    this.dispatch(actor.fieldSet, { field, value } as actor.Field);
  }

  /** Loads what the shop's operators have put on the page, then the news. */
  async init(): Promise<void> {
    this.setData('loading', true);
    const answer = await webApi.fetchAppIndex().catch(tipped);
    this.transaction(() => {
      this.setData('loading', false);
      this.setData('failure', answer?.code === SUCCESS_CODE ? '' : answer?.message || '加载失败');
      if (answer?.code !== SUCCESS_CODE) return;
      const page = answer.context ?? {};
      const floors = [
        page.APP_INDEX_FLOOR1,
        page.APP_INDEX_FLOOR2,
        page.APP_INDEX_FLOOR3,
        page.APP_INDEX_FLOOR4,
        page.APP_INDEX_FLOOR5,
        page.APP_INDEX_FLOOR8,
      ];
      this.dispatch(actor.financeLoaded, page.APP_INDEX_FLOOR6?.list ?? []);
      this.dispatch(actor.insuranceLoaded, page.APP_INDEX_FLOOR7?.list ?? []);
      this.dispatch(actor.bannerLoaded, page.APP_INDEX_BANNER_IMG);
      this.dispatch(actor.goodsLoaded, floors.filter((floor): floor is ShowcaseFloor => !!floor));
    });
    if (answer) await this.newMessage();
    if (!this.state().newMessageList) this.dispatch(actor.newsLoaded, []);
  }

  async newMessage(): Promise<void> {
    const answer = await webApi.fetchAppCarousel().catch(tipped);
    if (answer?.code !== SUCCESS_CODE) return;
    const { buyerName, companyInfoList, project_customers } = answer.context ?? {};
    if (!buyerName || !companyInfoList || !project_customers) return;
    this.dispatch(actor.newsLoaded, [...buyerName, ...companyInfoList, ...project_customers]);
  }

  /** Offers another published version, whether higher or lower, unless the user has put that one off. */
  async upgradeSetting(): Promise<void> {
    const { code, context: upgrade } = await webApi.fetchUpgradeInfo();
    if (code !== SUCCESS_CODE || !upgrade || upgrade.latestVersion === CURRENT_VERSION) return;
    const putOff = await storage.getJson<{ cacheVersion: string }>(cache.DO_NOT_NOTICE_AGAIN);
    if (putOff?.cacheVersion === upgrade.latestVersion) return;
    this.showUpgradeModal(upgrade);
    if (putOff) await storage.setJson(cache.DO_NOT_NOTICE_AGAIN, { cacheVersion: '' });
  }

  showUpgradeModal(upgradeInfo: AppUpgradeGetResponse): void {
    const upgradeDesc = upgradeInfo.upgradeDesc?.replace(/\r?\n/g, '<br/>') || '无';
    msg.emit('upgrade-modal:visible', { upgradeInfo, modalVisible: true, upgradeDesc });
  }
}
