import { StyleSheet, Text, View } from 'react-native';

import { customerDeliveryAddressBaseController as favourites } from '../../api/customers/operations';
import type { FollowListResponse } from '../../api/customers/records';
import type { GoodsInfo } from '../../api/goods/records';
import { theme } from '../../core/layout';
import { msg } from '../../core/msg';
import { useInit, useParams } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { MiniPurchase } from '../../zokit/biz/mini-purchase';
import { Check } from '../../zokit/form/check';
import { salesOf, type WithExtras } from '../../zokit/goods-list/facts';
import { GoodsRow } from '../../zokit/goods-list/goods-row';
import { ZoListView } from '../../zokit/list/list-view';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { ZOEmpty } from '../../zokit/page/empty';
import { HeaderAction } from '../../zokit/page/header-action';
import { Page } from '../../zokit/page/page';
import { favouriteFacts } from './facts';
import { checkedQL, GoodsFollowStore } from './store';

const setEdit = (isEdit: boolean) => msg.emit('router: setParams', { isEdit });

interface RowExtra {
  isEdit: boolean;
  checkedItems: readonly string[];
  isShow: boolean;
  isCompany: boolean;
  checkSingleItem: GoodsFollowStore['checkSingleItem'];
}

const renderRow = (row: GoodsInfo & WithExtras, { isEdit, checkedItems, isShow, isCompany, checkSingleItem }: RowExtra) => {
  const { goodsInfoId, goodsInfoName } = row;
  const check = (checked: boolean) => checkSingleItem(checked, goodsInfoId);
  return (
    <GoodsRow
      facts={favouriteFacts(row, salesOf(row), { isCompany })}
      isShow={isShow}
      lead={isEdit ? <Check checked={checkedItems.includes(goodsInfoId)} onCheck={check} label={goodsInfoName} /> : null}
    />
  );
};

const list = relaxed<GoodsFollowStore>()({
  total: 'total',
  ids: 'ids',
  checkedItems: checkedQL,
  isShow: 'isShow',
  isCompany: 'isCompany',
  checkSingleItem: noop,
  changeCheckAllStatus: noop,
  initFollowList: noop,
  keepReload: noop,
});

type Editing<T> = Relaxed<T> & { isEdit: boolean };

const GoodsFollowList = Relax(({ relaxProps, isEdit }: Editing<typeof list>) => {
  const { total, ids, initFollowList, keepReload, changeCheckAllStatus, ...extra } = relaxProps;
  return (
    <ZoListView<GoodsInfo & WithExtras, FollowListResponse, RowExtra>
      url={favourites.info.path}
      otherProps={['goodsIntervalPrices', 'appointmentSaleVOList', 'bookingSaleVOList']}
      keyProps="goodsInfoId"
      extraData={{ ...extra, isEdit }}
      toRefresh={keepReload}
      isFreshOnReturn
      onDataReached={initFollowList}
      renderRow={renderRow}
      renderEmpty={() => <ZOEmpty emptyImg="heart-outline" desc="您还没有收藏商品哦" isToGoodsList />}
      renderHeader={() =>
        total ? (
          <View style={styles.title}>
            {isEdit ? <Check checked={extra.checkedItems.length === ids.length} onCheck={changeCheckAllStatus} label="全选" /> : null}
            <Text style={styles.titleText}>我的收藏 {total}</Text>
          </View>
        ) : null
      }
      endSpace={theme.space.lg}
    />
  );
}, list);

const bar = relaxed<GoodsFollowStore>()({
  ids: 'ids',
  checkedItems: checkedQL,
  hasInvalid: 'hasInvalid',
  changeCheckAllStatus: noop,
  deleteFollows: noop,
  deleteInvalidGoods: noop,
});

const GoodsFollowEditBar = Relax(({ relaxProps }) => {
  const { ids, checkedItems, hasInvalid, changeCheckAllStatus, deleteFollows, deleteInvalidGoods } = relaxProps;
  const count = checkedItems.length;
  return (
    <BottomBar
      buttons={[
        { text: '清除失效商品', isSecond: true, disabled: !hasInvalid, onClick: deleteInvalidGoods },
        { text: `删除${count || ''}`, disabled: !count, onClick: deleteFollows },
      ]}
    >
      <Check checked={!!count && count === ids.length} onCheck={changeCheckAllStatus} text="全选" />
    </BottomBar>
  );
}, bar);

/** The goods that the buyer keeps in sight. */
const UserStore = Relax(({ relaxProps: { total } }) => {
  const isEdit = !!useParams<'UserStore'>().isEdit && total !== 0;
  const editButton = () => <HeaderAction isPlain text={isEdit ? '完成' : '编辑'} onPress={() => setEdit(!isEdit)} />;
  return (
    <Page title="我的收藏" renderRight={total === 0 ? undefined : editButton} footer={isEdit ? <GoodsFollowEditBar /> : null}>
      <GoodsFollowList isEdit={isEdit} />
      {isEdit ? null : <MiniPurchase />}
    </Page>
  );
}, relaxed<GoodsFollowStore>()({ total: 'total' }));

export default StoreProvider(GoodsFollowStore)(({ store }: { store: GoodsFollowStore }) => {
  useInit(() => store.init());
  return <UserStore />;
});

const styles = StyleSheet.create({
  title: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm, paddingTop: theme.space.md, paddingHorizontal: theme.space.lg },
  titleText: { fontSize: theme.font.md, color: theme.color.text },
});
