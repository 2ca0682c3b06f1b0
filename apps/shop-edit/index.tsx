import { PixelRatio, StyleSheet, Text, View } from 'react-native';

import type { EsGoodsInfo } from '../../api/goods/lists';
import { screenWidth, theme } from '../../core/layout';
import { useCustomer } from '../../core/login-state';
import { useInit, useMsg } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { addZero } from '../../core/util';
import { useAction } from '../../zokit/basic/action';
import { HintBar } from '../../zokit/basic/hint-bar';
import { Icon } from '../../zokit/basic/icon';
import { PillButton } from '../../zokit/basic/pill-button';
import { Tag } from '../../zokit/basic/tag';
import { Touch } from '../../zokit/basic/touch';
import { SelfSalesLabel } from '../../zokit/biz/marketing-label';
import { Price } from '../../zokit/biz/price';
import { distributionFacts } from '../../zokit/distribution/goods-facts';
import { OwnShopCheck, readOwner } from '../../zokit/distribution/own-shop';
import { SELF_RUN } from '../../api/goods/records';
import { SortableGrid } from '../../zokit/list/sortable-grid';
import { ZOImage } from '../../zokit/media/image';
import { ZOEmpty } from '../../zokit/page/empty';
import { Page } from '../../zokit/page/page';
import { ShopEditStore } from './store';

const ViewSwitch = Relax(
  ({ relaxProps: { listView, changeListView } }) => (
    <Touch reach={6} onPress={changeListView} style={styles.view}>
      <Icon name={listView ? 'grid-outline' : 'list-outline'} size={18} />
      <Text allowFontScaling={false} style={styles.viewText}>
        {listView ? '大图' : '列表'}
      </Text>
    </Touch>
  ),
  relaxed<ShopEditStore>()({ listView: 'listView', changeListView: noop }),
);

interface Cell {
  row: EsGoodsInfo;
}

const removing = relaxed<ShopEditStore>()({ delCommodityDistribution: noop });

const Remove = Relax(
  ({ row: { goodsInfo }, relaxProps: { delCommodityDistribution } }: Cell & Relaxed<typeof removing>) => (
    <PillButton isMain text="删除" onClick={() => delCommodityDistribution(goodsInfo.goodsInfoId)} />
  ),
  removing,
);

const RemoveMark = Relax(({ row: { goodsInfo }, relaxProps: { delCommodityDistribution } }: Cell & Relaxed<typeof removing>) => {
  const { busy, run } = useAction(() => delCommodityDistribution(goodsInfo.goodsInfoId));
  return (
    <Touch aria-label={`删除${goodsInfo.goodsInfoName}`} aria-busy={busy} reach={8} onPress={() => void run()} style={[styles.mark, busy && styles.busy]}>
      <Icon name="close-circle" size={20} color={theme.color.textSecond} />
    </Touch>
  );
}, removing);

const GoodsLine = ({ row }: Cell) => {
  const { sku, offer, outOfStock } = distributionFacts(row)!;
  // Nobody earns by it while the programme is closed.
  const { isDistributor } = useCustomer();
  const grey = outOfStock && { color: theme.color.textDisabled };
  return (
    <View role="listitem" style={styles.line}>
      <ZOImage src={sku.goodsInfoImg} width={PICTURE} height={PICTURE} style={[styles.picture, styles.atTop]} />
      <View style={styles.texts}>
        <Text numberOfLines={2} style={[styles.name, grey]}>
          {sku.companyType === SELF_RUN ? <SelfSalesLabel /> : null}
          {sku.goodsInfoName}
        </Text>
        <Text allowFontScaling={false} numberOfLines={1} style={styles.spec}>
          {sku.specText}
        </Text>
        <View style={styles.prices}>
          <Price price={offer.price} buyPoint={sku.buyPoint} />
          {isDistributor ? (
            <Text allowFontScaling={false} numberOfLines={1} style={[styles.commission, grey]}>
              {`\u00a0/\u00a0赚${addZero(sku.distributionCommission)}`}
            </Text>
          ) : null}
          {outOfStock ? <Tag text="缺货" color={theme.color.textThird} /> : null}
        </View>
      </View>
      <Remove row={row} />
    </View>
  );
};

const GoodsPicture = ({ row }: Cell) => (
  <View role="listitem" aria-label={row.goodsInfo.goodsInfoName} style={styles.tile}>
    <ZOImage src={row.goodsInfo.goodsInfoImg} width={TILE - 14} height={TILE - 14} style={styles.picture} />
    <RemoveMark row={row} />
  </View>
);

const keyOf = ({ goodsInfo }: EsGoodsInfo) => goodsInfo.goodsInfoId;
const drawLine = (row: EsGoodsInfo) => <GoodsLine row={row} />;
const drawPicture = (row: EsGoodsInfo) => <GoodsPicture row={row} />;

const Goods = Relax(
  ({ relaxProps: { listView, shopSkuList, save } }) => {
    if (!shopSkuList.length) return <ZOEmpty emptyImg="storefront-outline" desc="店铺里还没有商品" />;
    const list = { items: shopSkuList, keyOf, onSort: save };
    return listView ? (
      <SortableGrid key="lines" {...list} cellWidth={screenWidth} cellHeight={LINE} renderCell={drawLine} />
    ) : (
      <View style={styles.tiles}>
        <SortableGrid key="pictures" {...list} columns={4} cellWidth={TILE} cellHeight={TILE} renderCell={drawPicture} />
      </View>
    );
  },
  relaxed<ShopEditStore>()({ listView: 'listView', shopSkuList: 'shopSkuList', save: noop }),
);

/** Where a distributor sorts the goods of the own shop, and takes them out. */
export default StoreProvider(ShopEditStore)(({ store }: { store: ShopEditStore }) => {
  const opening = useInit(() => store.init());
  useMsg('ownShop:changed', () => store.shopChanged());
  return (
    <>
      <Page title="店铺精选" opening={opening} renderRight={() => <ViewSwitch />}>
        <HintBar text="长按商品并拖动排序" />
        <Goods />
      </Page>
      <OwnShopCheck check={() => readOwner(store)} />
    </>
  );
});

/** Two lines of a name and a price grow with the phone's letters. */
const LINE = 120 + 60 * Math.max(0, PixelRatio.getFontScale() - 1);
const PICTURE = 100;
const TILE = (screenWidth - 10) / 4;

const styles = StyleSheet.create({
  view: { alignItems: 'center', gap: 1 },
  viewText: { fontSize: 10, color: theme.color.text },
  line: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: theme.space.sm,
    padding: 10,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: theme.color.line,
    backgroundColor: theme.color.card,
  },
  picture: { borderRadius: theme.radius.md },
  atTop: { alignSelf: 'flex-start' },
  texts: { flex: 1, alignSelf: 'stretch', gap: theme.space.xs },
  name: { fontSize: theme.font.md, lineHeight: 19, color: theme.color.text },
  spec: { fontSize: theme.font.xs, lineHeight: 15, color: '#999999' },
  prices: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', marginTop: 'auto' },
  commission: { marginRight: theme.space.xs, fontSize: theme.font.xs, color: theme.color.price },
  tiles: { flex: 1, paddingHorizontal: 5, paddingTop: 5 },
  tile: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  mark: { position: 'absolute', top: 0, right: 0, borderRadius: 10, backgroundColor: theme.color.card },
  busy: { opacity: 0.4 },
});
