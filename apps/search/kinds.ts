import type { PageName } from '../../core/pages';

/** What a kind of search is for: its list page, and the keywords kept for it. */
interface SearchKind {
  /** Of its tab, if it has one. */
  label?: string;
  /** Stands in the empty field; the shop's own word does where there is none. */
  hint?: string;
  history: string;
  routeName: PageName;
  showGoBack: boolean;
  /** The back-end sends the newest keyword first. */
  isNewestFirst?: boolean;
}

export type KindName = 'goods' | 'supplier' | 'distribute' | 'groupon' | 'distributeGoods';

export const kinds: Readonly<Record<KindName, SearchKind>> = {
  goods: { label: '商品', history: '/goods/history', routeName: 'GoodsListWithoutBottom', showGoBack: true },
  supplier: { label: '商家', hint: '搜索商家', history: '/store/history', routeName: 'StoreList', showGoBack: false },
  distribute: { history: '/goods/distribute/history', routeName: 'ShopGoods', showGoBack: true },
  groupon: { hint: '爱拼才会赢', history: '/goods/groupon/history', routeName: 'GrouponSearchList', showGoBack: false },
  distributeGoods: {
    history: '/goods/distribute-goods/history',
    routeName: 'DistributionGoodsList',
    showGoBack: true,
    isNewestFirst: true,
  },
};
