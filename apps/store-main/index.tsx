/*
 * Puts together the front page of one store: head, home, tab bar, and the layers that lie over
 * them. `StoreMain` starts the store with the id from the route, and the parts below read what
 * they need from its state. The home is a web page when `showVexorBox` is set, else a list of the
 * store's goods. While the page is up, the store's id is also kept in storage.
 */
import { useEffect, useMemo } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import type { Id } from '../../api/client';
import { goodsSort } from '../../api/goods/lists';
import { cache } from '../../core/cache';
import { theme } from '../../core/layout';
import { isLoginOrNotOpen, useCustomerId } from '../../core/login-state';
import { msg } from '../../core/msg';
import { useInit, useParams } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { storage } from '../../core/storage';
import { RegisterCoupon } from '../../zokit/biz/register-coupon';
import { GoodsListView } from '../../zokit/goods-list/list';
import { GoodsListSharing } from '../../zokit/goods-list/sharing';
import { tellRefusal } from '../../zokit/list/paged-rows';
import { Notice } from '../../zokit/page/notice';
import { Page } from '../../zokit/page/page';
import { renderStoreGoods } from '../../zokit/stores/goods-row';
import { pageAddress } from '../../zokit/web/page-address';
import { VexorWebview } from '../../zokit/web/vexor-web-view';
import { StoreMainHeader, StoreMainMenu } from './components/header';
import { StoreMainTabBar } from './components/tab-bar';
import { StoreMainStore } from './store';

interface OfStore {
  storeId: Id;
}

/**
 * `iep` is the state's `iepInfo`, which has a field of that same name inside. `keepRefresh`
 * receives the list's reload function, which the store calls after a follow.
 */
const newest = relaxed<StoreMainStore>()({ isShow: 'isShow', iep: 'iepInfo', saveCheckedSku: noop, keepRefresh: noop });

/** Stands in for the home that a store has not decorated. */
const StoreNewGoodsList = Relax(({ relaxProps: { isShow, iep, saveCheckedSku, keepRefresh }, storeId }: Relaxed<typeof newest> & OfStore) => {
  // The value isn't used: the hook ties this part to the customer, so that the sort order is
  // chosen again after a login.
  useCustomerId();
  return (
    <GoodsListView
      params={{ storeId, sortFlag: isLoginOrNotOpen() ? goodsSort.newest : goodsSort.default }}
      pageSize={20}
      isPagination={false}
      needRefresh
      toRefresh={keepRefresh}
      isFreshOnReturn
      onDataReached={tellRefusal}
      renderHeader={() => <Text style={styles.strip}>店铺上新</Text>}
      renderRow={renderStoreGoods}
      renderEmpty={() => (
        <View style={styles.empty}>
          <Notice icon="storefront-outline" text="店铺首页还没有装修哦" />
        </View>
      )}
      extraData={{ isShow, saveCheckedSku, isIepAuth: iep.isIepAuth, enterprisePriceName: iep.iepInfo?.enterprisePriceName }}
    />
  );
}, newest);

const DecoratedHome = ({ storeId }: OfStore) => {
  // Not made anew at every drawing: a renewed login would load the page again.
  const source = useMemo(() => pageAddress('index', storeId), [storeId]);
  return <VexorWebview source={source} />;
};

const home = relaxed<StoreMainStore>()({ showVexorBox: 'showVexorBox' });

/**
 * `showVexorBox` starts out false, so the goods list stands here first and gives way once the
 * design turns out to be decorated.
 */
const StoreHome = Relax(({ relaxProps: { showVexorBox }, storeId }: Relaxed<typeof home> & OfStore) => {
  // Used as the key below: another customer means another key, so React drops the web view and
  // makes a new one, with a new address.
  const customerId = useCustomerId();
  return showVexorBox ? <DecoratedHome key={customerId} storeId={storeId} /> : <StoreNewGoodsList storeId={storeId} />;
}, home);

/** The front page of one store. */
const StoreMain = ({ store }: { store: StoreMainStore }) => {
  const { storeId = '' } = useParams<'StoreMain'>();
  const opening = useInit(() => store.init(storeId));
  // With another store the cleanup runs first and the new id is written after it. Leaving the page
  // also takes down the coupon offer.
  useEffect(() => {
    // The page works without the stored id, so a failed write or removal is passed over instead of
    // becoming an unhandled rejection.
    const ignore = () => undefined;
    storage.setJson(cache.STORE_ID, storeId).catch(ignore);
    return () => {
      msg.emit('registerCouponVisible', { visible: false });
      storage.removeItem(cache.STORE_ID).catch(ignore);
    };
  }, [storeId]);
  // Only a failed opening is handed to the page. The menu and the other layers come after it,
  // since later siblings are drawn on top.
  return (
    <>
      {/* The goods load beside the store, whose place in the head is kept. */}
      <Page title="店铺" opening={opening.phase === 'failed' ? opening : undefined} footer={<StoreMainTabBar storeId={storeId} />}>
        <StoreMainHeader storeId={storeId} />
        <StoreHome storeId={storeId} />
      </Page>
      <StoreMainMenu />
      <GoodsListSharing />
      <RegisterCoupon />
    </>
  );
};

export default StoreProvider(StoreMainStore)(StoreMain);

const styles = StyleSheet.create({
  strip: { paddingTop: theme.space.md, paddingHorizontal: theme.space.lg, fontSize: theme.font.md, fontWeight: '600', color: theme.color.textSecond },
  empty: { height: 360 },
});
