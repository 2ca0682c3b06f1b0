/*
 * Answers the client's questions about the shop itself: login rule, branding, agreements, display
 * choices, app version and sharing texts. Nothing is stored here; an answer is put together on
 * request from fixed texts, the shop's baseUrl and its switches, so a changed switch shows in the
 * next answer. The same company setting serves two paths. Some switches go out as they are and
 * others as 1 or 0, depending on what the record of that path expects.
 */
import type { UserAuditResponse } from '../../../api/login/records';
import type { DeviceToken } from '../../../api/messages/records';
import type { BossGoodsEvaluateResponse } from '../../../api/points/records';
import type {
  AppShareSettingGetResponse,
  AppUpgradeGetResponse,
  BaseConfigRopResponse,
  GoodsDisplayConfigGetResponse,
} from '../../../api/system/records';
import type { IepSetting, VasEntry } from '../../../core/vas';
import { companyAgreement, userAgreement } from '../../agreements';
import { anyone, buyer, type Area, type Paths } from '../../route';

/**
 * Gives the list as JSON text, not as an array, so the reader has to parse it. The uid is the
 * position in the list: one picture yields [{"uid":0,"url":"…"}], and the four banners get 0 to 3.
 */
const pictureList = (...urls: string[]): string => JSON.stringify(urls.map((url, uid) => ({ uid, url })));

/** What the client asks about the shop itself. */
const companySetting = anyone(({ shop }): { iepSettingVO: IepSetting } => ({
  iepSettingVO: {
    enterprisePriceName: '企业价',
    enterpriseCustomerName: '企业会员',
    enterpriseCustomerLogo: pictureList(`${shop.baseUrl}/pic/logo-3.png`),
    enterpriseCustomerRegisterContent: companyAgreement,
    enterpriseCustomerAuditFlag: shop.switches.companyAudit ? 1 : 0,
  },
}));

/**
 * Of the services listed, only vas_iep_setting follows a switch; the others are fixed as off. The
 * upgrade switch picks between version 3.7.0, with its description and addresses, and a bare
 * 3.6.14. A device token sent to addToken is accepted but not kept, and that path is the one here
 * that goes through buyer instead of anyone.
 */
const paths: Paths = {
  'POST /userSetting/isVisitWithLogin': anyone(({ shop }): UserAuditResponse => ({ audit: shop.switches.needLogin })),
  'GET /system/baseConfig': anyone(
    ({ shop: { baseUrl } }): BaseConfigRopResponse => ({
      baseConfigId: 1,
      pcTitle: 'Kestrova',
      pcLogo: pictureList(`${baseUrl}/pic/brand-0.png`),
      mobileBanner: pictureList(...['mixer-0', 'rebar-1', 'solar-2', 'cement-3'].map((name) => `${baseUrl}/pic/banner-${name}.png`)),
      mobileWebsite: `${baseUrl}/h5`,
      registerContent: userAgreement,
    }),
  ),
  'GET /system/queryServerTime': anyone((): number => Date.now()),

  'GET /vas/setting/list': anyone(({ shop }): { services: VasEntry[] } => ({
    services: [
      { serviceName: 'vas_iep_setting', serviceStatus: shop.switches.companies },
      { serviceName: 'vas_crm_setting', serviceStatus: false },
      { serviceName: 'vas_saas_setting', serviceStatus: false },
    ],
  })),
  'GET /vas/iep/setting/cache': companySetting,
  'GET /vas/iep/setting/detail': companySetting,

  'GET /systemGoodsEvaluateConfig/isGoodsEvaluate': anyone(({ shop }): BossGoodsEvaluateResponse => ({ evaluate: shop.switches.evaluations })),
  'GET /config/goodsDisplayDefault': anyone(
    ({ shop: { switches } }): GoodsDisplayConfigGetResponse => ({
      goodsShowType: switches.goodsRows ? 1 : 0,
      imageShowType: switches.bigPictures ? 1 : 0,
    }),
  ),

  'GET /mobile-setting/get-app-upgrade-setting': anyone(
    ({ shop }): AppUpgradeGetResponse =>
      shop.switches.upgrade
        ? {
            latestVersion: '3.7.0',
            forceUpdateFlag: 0,
            upgradeDesc: '1. 搜索更快\n2. 修复已知问题',
            androidAddress: shop.baseUrl,
            appAddress: shop.baseUrl,
          }
        : { latestVersion: '3.6.14' },
  ),
  'GET /mobile-setting/get-about-us': anyone(
    ({ shop: { baseUrl } }): string => `<img src="${baseUrl}/pic/banner-mixer-0.png" alt="">
<p>Kestrova 为工程企业供应预拌混凝土和建筑材料，从询价、下单到浇筑现场全程在线。</p>
<h3>我们提供</h3>
<ul><li>商砼：就近搅拌站供应，报单、排产、运输全程可查</li><li>建材：水泥、砂石、钢材、防水，厂家直发</li><li>检测、设备租赁、备品配件与清洁能源</li></ul>
<p>客服热线：400-000-0000（工作日9:00至18:00）</p>`,
  ),
  'GET /mobile-setting/get-app-share-setting': anyone(
    ({ shop: { baseUrl } }): AppShareSettingGetResponse => ({
      title: 'Kestrova 建材采购',
      desc: '商砼、水泥、钢材，一站配齐',
      icon: `${baseUrl}/pic/brand-0.png`,
      downloadUrl: baseUrl,
      shareImg: `${baseUrl}/pic/banner-mixer-0.png`,
      enabled: true,
    }),
  ),
  'POST /umengConfig/addToken': buyer<DeviceToken>(() => null),
};

/**
 * satisfies checks the shape against Area but keeps the narrower type, in which paths is known to
 * be there.
 */
export default { paths } satisfies Area;
