import { config } from './config';
import { Fetch } from './fetch';
import { globals } from './globals';
import type { PageName } from './pages';

/** The other two tabs have no page name of their own. */
type Name = PageName | 'PurchaseOrder' | 'DataTab';

const table = <T>(names: readonly Name[], value: (index: number) => T): Readonly<Record<string, T | undefined>> =>
  Object.fromEntries(names.map((name, index) => [name, value(index)]));

/** Pages open without a login, even in a shop that must be visited logged in. Only being in the table counts. */
export const unAuthRoutes = table(
  [
    'Login',
    'Register',
    'UserPassword',
    'Error',
    'NetBreak',
    'ImproveInformation',
    'ImproveResult',
    'RegisterAgreement',
    'UserPasswordSubmit',
    'WechatLogin',
    'GoodsEmpty',
    'InviteCode',
    'GrouponSelection',
    'GrouponRule',
    'ImproveIepInfo',
  ],
  (index) => index + 1,
);

/** Pages and tabs open to a visitor while the shop asks for no login. */
export const openAccess = table(
  [
    'Main',
    'GoodsList',
    'DistributionGoodsList',
    'PurchaseOrder',
    'DataTab',
    'PurchaseOrderWithoutBottom',
    'GoodsDetail',
    'UserCenter',
    'StoreMain',
    'StoreSearch',
    'StoreFile',
    'StoreGoodsList',
    'StoreMember',
    'StoreCateList',
    'Search',
    'StoreList',
    'GoodsListWithoutBottom',
    'GoodsListPromotion',
    'CouponCenter',
    'GoodsDetailEvaluationList',
    'FlashSale',
    'AllList',
    'GoodsClassify',
    'GrouponCenter',
    'PointsMall',
    'SpellGroupDetail',
    'GrouponSearchList',
    'CombinationGoods',
    'PageLink',
    'Finance',
    'ShowImage',
    'IntentionForm',
  ],
  () => true as const,
);

/** The workshop of the shared components is no page of the shop. */
const isWorkshop = (name: string): boolean => __DEV__ && name === 'Kit';

/** Whether a page or tab takes a login that nobody has. */
export const isClosed = (name: string): boolean =>
  !globals.token && !(name in unAuthRoutes) && !isWorkshop(name) && (globals.needLogin || !openAccess[name]);

/** Asks whether the shop must be visited logged in, and keeps the answer in `needLogin`. False when there is none. */
export async function readVisitRule(): Promise<boolean> {
  const { code, context } = await Fetch<{ audit: boolean } | undefined>('/userSetting/isVisitWithLogin', { method: 'POST' });
  if (code !== config.SUCCESS_CODE) return false;
  // A shop that doesn't say may be closed to visitors, who can log in then.
  globals.needLogin = context ? context.audit : true;
  return true;
}
