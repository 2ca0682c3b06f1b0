import { useState, type ReactElement, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { goodsBaseController, goodsInfoBaseController } from '../../api/goods/operations';
import { goodsSort, type EsGoodsInfoQueryRequest } from '../../api/goods/lists';
import type { GuestPurchase } from '../../api/purchase/records';
import { cache } from '../../core/cache';
import { screenHeight, theme } from '../../core/layout';
import { isLoginOrNotOpen, useCustomer } from '../../core/login-state';
import { storage } from '../../core/storage';
import { guestListMerged } from '../biz/guest-purchase';
import { ZoListView, type ZoListViewProps } from '../list/list-view';
import { Notice } from '../page/notice';
import type { Circumstances, GoodsListRow } from './facts';
import { RowCounts, type Counts } from './stepper-row';

const skuList = {
  visitor: goodsInfoBaseController.skuListFront.path,
  buyer: goodsInfoBaseController.list.path,
  rows: 'context.esGoodsInfoPage.content',
};
const spuList = { visitor: goodsBaseController.spuListFront.path, buyer: goodsBaseController.goodslist.path, rows: 'context.esGoods.content' };

/** Steps and sales that the rows take their prices from. */
const extras = ['goodsIntervalPrices', 'appointmentSaleVOList', 'bookingSaleVOList'];

/** A visitor's purchase list goes along, so that counts and prices fit it. */
const guestList = async (): Promise<EsGoodsInfoQueryRequest> => ({
  esGoodsInfoDTOList: (await storage.getJson<GuestPurchase[]>(cache.PURCHASE_CACHE).catch(() => null)) ?? [],
});

/** What each row of a list is told beside its goods. */
export interface GoodsListLook extends Circumstances {
  /** Small pictures, one goods to a line; else big ones, two to a line. */
  listView: boolean;
  isDistributor: boolean;
}

interface Props<Extra extends object, Answer> extends Omit<ZoListViewProps<GoodsListRow, Answer, Extra & GoodsListLook>, 'extraData' | 'keyProps'> {
  /** What is asked for, apart from the page. */
  params: EsGoodsInfoQueryRequest;
  /** A row for each goods with all its SKUs, else for each SKU. */
  bySpu?: boolean;
  listView?: boolean;
  /** For the rows; operations of a store, which stay the same, are best. */
  extraData?: Extra;
  /** Takes the filters away, while there are any: an empty result offers it. */
  clearFilters?: (() => void) | null;
}

/** Goods of the shop, page by page, for whoever is logged in. With a `url` of its own it is another list of goods. */
export function GoodsListView<Extra extends object = object, Answer = unknown>(props: Props<Extra, Answer>): ReactElement {
  const { params, bySpu, listView = true, extraData, clearFilters, moreParams = guestList, onDataReached, onAsked, ...list } = props;
  const { isDistributor } = useCustomer();
  // The rows on the screen keep their order until those of another one are there.
  const [shownSort, setShownSort] = useState(params.sortFlag);
  const { visitor, buyer, rows } = bySpu ? spuList : skuList;
  const [counts, setCounts] = useState((): Counts => new Map());
  return (
    <RowCounts value={counts}>
      <ZoListView<GoodsListRow, Answer, Extra & GoodsListLook>
        key={listView ? 'smallView' : 'bigView'}
        url={isLoginOrNotOpen() ? buyer : visitor}
        dataPropsName={rows}
        moreParams={async () => {
          // Whoever has just logged in would set counts anew that lack the visitor's pieces. Rows of goods have no counts.
          if (!bySpu) await guestListMerged();
          return moreParams();
        }}
        otherProps={extras}
        renderEmpty={() => <NothingFound clearFilters={clearFilters} />}
        columnWrapperStyle={styles.columns}
        // Goods are skimmed fast, and a page of them is soon passed.
        onEndReachedThreshold={1}
        loadingStyle={styles.loading}
        {...list}
        params={params}
        extraData={{ ...extraData!, listView, isDistributor, dearestFirst: shownSort === goodsSort.priceDown }}
        numColumns={listView ? 1 : 2}
        onAsked={() => {
          const known = new Map(counts);
          const forget = onAsked?.();
          return () => {
            if (known.size) setCounts((now) => new Map([...now].filter(([skuId, count]) => known.get(skuId) !== count)));
            forget?.();
          };
        }}
        onDataReached={(answer) => {
          setShownSort(params.sortFlag);
          onDataReached?.(answer);
        }}
      />
    </RowCounts>
  );
}

const NothingFound = ({ clearFilters }: Pick<Props<object, unknown>, 'clearFilters'>): ReactNode => (
  <View style={{ height: screenHeight * 0.7 }}>
    <Notice
      icon="search-outline"
      text="没有搜到任何商品"
      actions={clearFilters ? [{ label: '清除筛选', onPress: clearFilters }] : []}
    />
  </View>
);

const styles = StyleSheet.create({
  columns: { justifyContent: 'space-between', paddingHorizontal: theme.space.md },
  loading: { paddingTop: 300 },
});
