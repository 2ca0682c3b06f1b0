import type { ReactNode } from 'react';

import { dealNotLogin } from '../../core/login-state';
import { goTo } from '../../core/pages';
import { Relax, relaxed, type Relaxed } from '../../core/quorra';
import { usePurchaseCount } from '../biz/purchase-count';
import { BottomBar, type BottomBarProps } from '../page/bottom-bar';
import { offShelf } from '../goods-choose/sheet';
import { shownState } from './shown-goods';
import type { GoodsPageStore } from './store';

const shown = relaxed<GoodsPageStore>()({ goodsInfo: 'goodsInfo', goodsInfos: 'goodsInfos', serviceFlag: 'serviceFlag' });

interface Props extends Relaxed<typeof shown>, Pick<BottomBarProps, 'buttons'> {
  /** Leads to the purchase list only. */
  withoutStore?: boolean;
  /** The page sells all SKUs at once. */
  isWhole?: boolean;
  /** In place of buttons. */
  children?: ReactNode;
}

/** The bar of a goods page: its store and the purchase list, and what buys the goods. */
export const GoodsBottomBar = Relax(({ relaxProps: { goodsInfo, goodsInfos, serviceFlag }, withoutStore, isWhole, ...bar }: Props) => {
  const { storeId } = goodsInfo;
  const store = withoutStore || storeId === undefined ? [] : [
    // What buys the goods must not move under the finger.
    ...(serviceFlag === undefined ? [null] : []),
    ...(serviceFlag ? [{ icon: 'chatbubble-ellipses-outline', label: '客服', onPress: () => dealNotLogin('ChoseService', { storeId }) } as const] : []),
    { icon: 'storefront-outline', label: '店铺', onPress: () => goTo('StoreMain', { storeId }) } as const,
  ];
  const list = { icon: 'cart-outline', label: '购物车', badge: usePurchaseCount(), onPress: () => goTo('PurchaseOrderWithoutBottom') } as const;
  const isGone = shownState(isWhole ? goodsInfos : [goodsInfo]) === '已下架';
  return <BottomBar icons={[...store, list]} {...(isGone ? { buttons: [offShelf] } : bar)} />;
}, shown);
