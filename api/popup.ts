import { op, type Id } from './client';

/** The pages that show popups. */
export const popupPages = {
  home: 'shoppingIndex',
  purchaseList: 'shoppingCart',
  my: 'personalCenter',
  memberCenter: 'memberCenter',
  groupBuying: 'groupChannel',
  couponCenter: 'securitiesCenter',
  flashSale: 'seckillChannel',
  pointsMall: 'integralMall',
} as const;
export type PopupPage = (typeof popupPages)[keyof typeof popupPages];

export interface Popup {
  popupId: Id;
  /** 1 when switched on. */
  popupStatus: number;
  /** Without a comma: once per device. After a comma: days until it may show again. */
  launchFrequency: string;
  /** The picture. */
  popupUrl: string;
  /** JSON text of a page link. */
  jumpPage?: string;
}

/** An entry of the menu that opens from a page's header. */
export interface HoverMenuItem {
  title: string;
  imgSrc?: string;
  /** JSON text of a page link; empty for an entry that leads nowhere. */
  linkInfoPage?: string;
}

export const PopupAdministrationQueryController = {
  pageManagementAndPopupAdministrationList: op<(request: { applicationPageName: PopupPage }) => { popupAdministrationVOS?: Popup[] }>(
    'POST',
    '/popup_administration/page_management_popup_administration',
  ),
};

export const hoverNavMobileController = {
  /** The menu of one kind of page; of goods pages it is 2. */
  getByMain: op<(usePageType: Id) => { hoverNavMobileVO?: { navItems?: HoverMenuItem[] } }>('GET', '/hoverNavMobile/{usePageType}'),
};
