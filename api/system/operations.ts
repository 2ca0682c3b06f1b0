import type { VasEntry } from '../../core/vas';
import { op, type Id } from '../client';
import type {
  AppShareSettingGetResponse,
  AppUpgradeGetResponse,
  BaseConfigRopResponse,
  BusinessConfigRopResponse,
  ConfigVO,
  GoodsDisplayConfigGetResponse,
  IepSettingResponse,
  OnlineServiceListResponse,
  SystemGrowthValueOpenResponse,
} from './records';

export const systemController = {
  /** Answers the address of the customer-service chat. */
  queryAliyun: op<(request: { customerId: Id; customerName?: string }) => string>('POST', '/system/aliyun/detail'),
  findBaseConfig: op<() => BaseConfigRopResponse>('GET', '/system/baseConfig'),
  findConfig: op<() => BusinessConfigRopResponse>('GET', '/system/businessConfig'),
  /** Milliseconds since 1970, or a date-time text. */
  queryServerTime: op<() => number | string>('GET', '/system/queryServerTime'),
};

export const mobileConfigController = {
  listConfigs: op<() => ConfigVO[]>('GET', '/mobile/config/audit/list'),
};

export const mobileSettingController = {
  /** Answers HTML. */
  getAboutUs: op<() => string>('GET', '/mobile-setting/get-about-us'),
  getAppShareSetting: op<() => AppShareSettingGetResponse>('GET', '/mobile-setting/get-app-share-setting'),
  getAppUpgrade: op<() => AppUpgradeGetResponse>('GET', '/mobile-setting/get-app-upgrade-setting'),
};

export const systemGrowthValueConfigController = {
  isGrowthValueOpen: op<() => SystemGrowthValueOpenResponse>('GET', '/growthValue/isOpen'),
};

export const configController = {
  getSkuQrCode: op<(skuId: Id) => string>('GET', '/config/getSkuQrCode/{skuId}'),
  listConfigs: op<() => GoodsDisplayConfigGetResponse>('GET', '/config/goodsDisplayDefault'),
};

const uploadResource = op<(request: object) => unknown>('POST', '/common/uploadResource');
const uploadImage = op<(request: object) => unknown>('POST', '/common/uploadImage');

/** Fields of the request win over the other arguments. */
export const resourceBaseController = {
  uploadFile: (cateId: Id, resourceType: string, request?: object) => uploadResource({ cateId, resourceType, ...request }),
};

export const imageBaseController = {
  uploadFile: (cateId: Id, request?: object) => uploadImage({ cateId, ...request }),
};

/** Services that the shop has booked beside its back-end. */
export const vasController = {
  list: op<() => { services?: VasEntry[] }>('GET', '/vas/setting/list'),
  iepSetting: op<() => IepSettingResponse>('GET', '/vas/iep/setting/detail'),
  iepSettingFromCache: op<() => IepSettingResponse>('GET', '/vas/iep/setting/cache'),
};

export const qQServiceController = {
  /** Store 0 is the platform itself; the app asks for type 2. */
  qqDetail: op<(storeId: Id, type: number) => OnlineServiceListResponse>('GET', '/customerService/qq/detail/{storeId}/{type}'),
};
