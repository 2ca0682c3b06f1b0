import type { IepSetting } from '../../core/vas';
import type { Stamped } from '../stamped';

export interface BaseConfigRopResponse {
  baseConfigId?: number;
  /** JSON text of a picture list, like `mobileBanner`; the first is the shop's logo. */
  pcLogo?: string;
  pcTitle?: string;
  pcIco?: string;
  pcBanner?: string;
  pcMainBanner?: string;
  mobileBanner?: string;
  pcWebsite?: string;
  /** Base of the links that the app shares. */
  mobileWebsite?: string;
  supplierWebsite?: string;
  /** The registration agreement, as HTML. */
  registerContent?: string;
}

export interface BusinessConfigRopResponse {
  businessConfigId: number;
  businessBanner?: string;
  businessCustom?: string;
  businessEnter?: string;
  businessRegister?: string;
}

export interface ConfigVO extends Stamped {
  id: number;
  configKey: string;
  configName?: string;
  configType?: string;
  /** The entry's value. */
  context?: string;
  remark?: string;
  status?: number;
}

/** How the app itself is shared. */
export interface AppShareSettingGetResponse {
  title?: string;
  desc?: string;
  icon?: string;
  /** The address that is shared. */
  downloadUrl?: string;
  shareImg?: string;
  downloadImg?: string;
  androidUrl?: string;
  iosUrl?: string;
  enabled?: boolean;
}

export interface AppUpgradeGetResponse {
  latestVersion: string;
  /** 0 lets the user put the upgrade off. */
  forceUpdateFlag?: number;
  upgradeDesc?: string;
  androidAddress?: string;
  /** For iOS. */
  appAddress?: string;
}

export interface SystemGrowthValueOpenResponse {
  open: boolean;
}

export interface IepSettingResponse {
  iepSettingVO?: IepSetting;
}

/** How goods lists look at first. */
export interface GoodsDisplayConfigGetResponse {
  /** 0: one row per SKU, else per goods. */
  goodsShowType: number;
  /** 0: a list with small pictures, else a grid with big ones. */
  imageShowType: number;
}

export interface OnlineServiceListResponse {
  qqOnlineServerRop?: QQService;
  qqOnlineServerItemRopList?: QQAccount[];
}

export interface QQService extends Stamped {
  onlineServiceId?: number;
  storeId?: number;
  serviceTitle?: string;
  /** 1 when offered in the app. */
  effectiveApp?: number;
  effectiveMobile?: number;
  effectivePc?: number;
  serverStatus?: number;
  operatePerson?: string;
}

export interface QQAccount extends Stamped {
  serviceItemId: number;
  onlineServiceId?: number;
  storeId?: number;
  customerServiceName: string;
  /** The QQ number. */
  customerServiceAccount: string;
  operatePerson?: string;
}
