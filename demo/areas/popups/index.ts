/*
 * Serves what lies over the pages of the shop: popups for a named page and the menu in the header.
 * Both come from fixed tables in which a row names a picture and a link target. The handlers turn
 * the picture into an address under the shop's base URL and the target into a JSON string. The
 * popups are built from the shop, because one of them leads to the goods of its flash sale.
 */
import type { HoverMenuItem, Popup, PopupPage } from '../../../api/popup';
import type { LinkTarget } from '../../../core/link';
import { cateName } from '../../catalog/categories';
import { anyone, type Area, type Paths } from '../../route';
import type { Shop } from '../../shop';

/**
 * Both values go out unchanged as launchFrequency.
 */
const ONCE = '1';
const DAILY = '0,1';

/**
 * Link to one of the shop's own pages by its key, as used by the popups and the menu alike.
 */
const ownPage = (key: string): LinkTarget => ({ linkKey: 'userpageList', info: { key } });

/**
 * A true in the fourth place turns a popup off: it is still sent, but with popupStatus 0. The ids
 * count the rows of one page from 1, so shoppingIndex gives popup 1 with status 0 and popup 2 with
 * status 1. A page without an entry gets an empty list, and so does every page while the shop's
 * popups switch is off.
 */
const popupsOf = ({ catalog }: Shop): Partial<Record<PopupPage, [frequency: string, picture: string, target: LinkTarget, off?: true][]>> => ({
  shoppingIndex: [
    [ONCE, 'offer-rebar-6', ownPage('couponCenter'), true],
    [ONCE, 'offer-barrel-1', { linkKey: 'goodsList', info: { skuId: catalog.special.flashSale.goodsInfoId } }],
  ],
  // Nobody is held up on the way to an order or to the registration.
  shoppingCart: [[DAILY, 'offer-rebar-3', ownPage('couponCenter'), true]],
  personalCenter: [[ONCE, 'offer-solar-2', ownPage('member-center'), true]],
  securitiesCenter: [[ONCE, 'offer-cement-3', { linkKey: 'categoryList', info: { cataId: 1192, name: cateName(1192) } }]],
  memberCenter: [[ONCE, 'offer-pipe-6', ownPage('integral-mall')]],
  integralMall: [[ONCE, 'offer-barrel-2', ownPage('member-center')]],
  groupChannel: [
    [DAILY, 'offer-solar-1', { linkKey: 'storeList', info: { storeId: 1011 } }],
    [DAILY, 'offer-roll-3', ownPage('couponCenter')],
  ],
  // Seen while the flash sale rests.
  seckillChannel: [[ONCE, 'offer-cement-3', ownPage('grouponCenter')]],
});

/**
 * Sent in this order and alike for whatever page is asked for. The last row has no target, and its
 * linkInfoPage becomes an empty string.
 */
const menu: readonly (readonly [title: string, picture: string, target?: LinkTarget])[] = [
  ['首页', 'logo-1', ownPage('myHome')],
  ['全部分类', 'logo-2', ownPage('category')],
  ['采购单', 'logo-4', ownPage('cart')],
  ['领券中心', 'logo-3', ownPage('couponCenter')],
  ['限时秒杀', 'logo-0', ownPage('tolVoGouWuDai')],
  ['我的', 'person-3', ownPage('UserCenter')],
  ['我的订单', 'logo-5', ownPage('order')],
  ['退货退款', 'logo-6', ownPage('myReturnOrder')],
  ['会员中心', 'person-1', ownPage('member-center')],
  ['积分商城', 'logo-3', ownPage('integral-mall')],
  ['敬请期待', 'logo-7'],
];

/** What pages lay over themselves: popups, and the menu in their header. */
const paths: Paths = {
  'POST /popup_administration/page_management_popup_administration': anyone<{ applicationPageName: PopupPage }>(
    ({ shop, body }): { popupAdministrationVOS: Popup[] } => ({
      popupAdministrationVOS: (shop.switches.popups ? (popupsOf(shop)[body.applicationPageName] ?? []) : []).map(
        ([launchFrequency, picture, target, off], index) => ({
          popupId: index + 1,
          popupStatus: off ? 0 : 1,
          launchFrequency,
          popupUrl: `${shop.baseUrl}/pic/${picture}.png`,
          jumpPage: JSON.stringify(target),
        }),
      ),
    }),
  ),
  'GET /hoverNavMobile/:page': anyone(({ shop: { baseUrl } }): { hoverNavMobileVO: { navItems: HoverMenuItem[] } } => ({
    hoverNavMobileVO: {
      navItems: menu.map(([title, picture, target]) => ({
        title,
        imgSrc: `${baseUrl}/pic/${picture}.png`,
        linkInfoPage: target ? JSON.stringify(target) : '',
      })),
    },
  })),
};

export default { paths } satisfies Area;
