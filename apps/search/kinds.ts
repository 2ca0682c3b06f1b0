import { searchHistoryBaseController as goods } from '../../api/goods/operations';
import { storeHistoryBaseController as stores } from '../../api/stores/operations';
import type { PageName } from '../../core/pages';

/** What a kind of search is for: its list page, and the keywords kept for it. */
interface SearchKind {
  /** Of its tab, if it has one. */
  label?: string;
  /** Stands in the empty field; the shop's own word does where there is none. */
  hint?: string;
  history: { query: typeof goods.query; add: typeof goods.add; clear: typeof goods.delete_ };
  routeName: PageName;
  showGoBack: boolean;
  /** The back-end sends the newest keyword first. */
  isNewestFirst?: boolean;
}

export type KindName = 'goods' | 'supplier' | 'distribute' | 'groupon' | 'distributeGoods';

export const kinds: Readonly<Record<KindName, SearchKind>> = {
  goods: {
    label: '商品',
    history: { query: goods.query, add: goods.add, clear: goods.delete_ },
    routeName: 'GoodsListWithoutBottom',
    showGoBack: true,
  },
  supplier: {
    label: '商家',
    hint: '搜索商家',
    history: { query: stores.query, add: stores.add, clear: stores.delete_ },
    routeName: 'StoreList',
    showGoBack: false,
  },
  distribute: {
    history: { query: goods.queryDistribute, add: goods.addDistribute, clear: goods.deleteDistribute_ },
    routeName: 'ShopGoods',
    showGoBack: true,
  },
  groupon: {
    hint: '爱拼才会赢',
    history: { query: goods.queryGrouponHistory, add: goods.addGrouponHistory, clear: goods.deleteGrouponHistory_ },
    routeName: 'GrouponSearchList',
    showGoBack: false,
  },
  distributeGoods: {
    history: {
      query: goods.queryDistributeGoodsHistory,
      add: goods.addDistributeGoodsHistory,
      clear: goods.clearDistributeGoodsHistory_,
    },
    routeName: 'DistributionGoodsList',
    showGoBack: true,
    isNewestFirst: true,
  },
};

export const kindNames = Object.keys(kinds) as KindName[];
