/*
 * Shows the goods of one promotion with steppers, and below them how far the purchase list is with
 * it. The parts read the store by themselves through Relax, so each can appear as soon as its own
 * data is there: the header with the promotion, the steppers and the bottom bar with the progress.
 * Filters and order change the request that the list is given, and each answer goes back to the
 * store through query. A changed count goes to the store as well, which binds the SKU to the
 * promotion and then asks for the progress again.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { goodsSort, type EsGoodsInfoResponse } from '../../api/goods/lists';
import type { GoodsInfo } from '../../api/goods/records';
import { marketingType } from '../../api/marketing/records';
import { levelGifts, marketingTitles } from '../../api/marketing/rules';
import type { PurchaseCalcMarketingResponse } from '../../api/purchase/records';
import { Const } from '../../core/const';
import { theme } from '../../core/layout';
import { useInit, useMsg, useParams, useUncovered } from '../../core/page';
import { goTo } from '../../core/pages';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { Icon } from '../../zokit/basic/icon';
import { Tag } from '../../zokit/basic/tag';
import { Touch } from '../../zokit/basic/touch';
import { GiftLine } from '../../zokit/biz/gift-line';
import { goodsFacts, type GoodsListRow } from '../../zokit/goods-list/facts';
import { GoodsRow } from '../../zokit/goods-list/goods-row';
import { GoodsListView } from '../../zokit/goods-list/list';
import { SaleFilters, SaleMenu } from '../../zokit/goods-list/sale-filters';
import type { SaleGoodsState } from '../../zokit/goods-list/sale-store';
import { BarSort, SortBar } from '../../zokit/goods-list/sort-bar';
import { nextSort, sortLabel, sorts } from '../../zokit/goods-list/sorts';
import { StepperRow } from '../../zokit/goods-list/stepper-row';
import { Sheet } from '../../zokit/overlay/sheet';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { Page } from '../../zokit/page/page';
import { GoodsListPromotionStore, requestQL } from './store';
import { countText, giftHeading, headTexts, isMet, progressText } from './texts';

/**
 * Stays empty until the promotion has loaded, since its kind decides the title.
 */
const Title = Relax(({ relaxProps: { marketing } }) => marketing && marketingTitles[marketing.marketingType], relaxed<GoodsListPromotionStore>()({ marketing: 'marketing' }));

/** The promotion's days and levels. */
const PromotionHeader = Relax(
  ({ relaxProps: { marketing, showGifts } }) => {
    // The goods may be there first, and must not jump.
    if (!marketing) return <View style={{ height: HEAD }} />;
    // The first text tells the days, the others the levels. The list is empty when the promotion
    // lacks its begin or end.
    const [first, ...others] = headTexts(marketing);
    const isGift = marketing.marketingType === marketingType.gift;
    // Without texts the header has nothing to show, except for a gift promotion, which still needs
    // its button to the gifts.
    if (!first && !isGift) return null;
    return (
      <View style={styles.head}>
        <Tag text={Const.marketingType[marketing.marketingType] ?? '折'} />
        <View style={styles.headTexts}>
          <Text style={styles.days}>{first}</Text>
          {others.map((text) => (
            <Text key={text} style={styles.levels}>
              {text}
            </Text>
          ))}
        </View>
        {isGift ? (
          <Touch reach={8} onPress={showGifts} style={styles.gifts}>
            <Icon name="gift-outline" size={22} color={theme.color.main} />
            <Text allowFontScaling={false} style={styles.giftsText}>
              查看赠品
            </Text>
          </Touch>
        ) : null}
      </View>
    );
  },
  relaxed<GoodsListPromotionStore>()({ marketing: 'marketing', showGifts: noop }),
);

/**
 * Sales and price are missing here because they have buttons of their own in the bar.
 */
const menu = [sorts.default, sorts.newest, sorts.evaluations, sorts.praise, sorts.collections];

/**
 * Sales has one order, so its button sets the same one at each press. Price works out its next
 * order from the current one, which is why it needs to know it.
 */
const PromotionSortBar = Relax(
  ({ relaxProps: { sortType, offered, setSort } }) => {
    // No order may have been chosen yet; the menu then shows the default one.
    const current = sortType ?? goodsSort.default;
    return (
      <SortBar>
        <SaleMenu shade="goodsSort" text={sortLabel(menu, current)} />
        <BarSort option={sorts.sales} current={current} onPress={() => setSort(sorts.sales.sort)} />
        <BarSort option={sorts.price} current={current} onPress={() => setSort(nextSort(sorts.price, current))} />
        {/* There until it is known that there are none: the others must not move under the finger. */}
        {offered?.cates.length === 0 ? null : <SaleMenu shade="goodsCate" text="分类" />}
        <SaleMenu shade="goodsBrand" text="品牌" />
      </SortBar>
    );
  },
  relaxed<GoodsListPromotionStore>()({ sortType: 'sortType', offered: 'offered', setSort: noop }),
);

/**
 * What a row needs besides its goods. renderRow stands outside the components and has no access to
 * the store, so whatever it reads has to come through here.
 */
interface RowExtra extends Pick<SaleGoodsState, 'isShow' | 'iepInfo'> {
  /**
   * Null until the first progress has come; this decides between plain rows and rows with a
   * stepper.
   */
  calc: PurchaseCalcMarketingResponse | null;
  changeGoodsNum: GoodsListPromotionStore['changeGoodsNum'];
}

/**
 * Draws one row. The same look goes to both kinds of row, so prices and names do not change when
 * the progress arrives and the stepper joins them.
 */
const renderRow = (row: GoodsListRow, { isShow, iepInfo: { isIepAuth, iepInfo }, calc, changeGoodsNum }: RowExtra): ReactNode => {
  // A row without facts has no goods to show and is left out.
  const facts = goodsFacts(row, { isIepAuth });
  if (!facts) return null;
  const look = { facts, isShow, enterprisePriceName: iepInfo?.enterprisePriceName };
  // Until the purchase list's numbers are there, none can be changed.
  if (!calc) return <GoodsRow {...look} />;
  // The numbers come from the progress and not from the goods, so a SKU that the progress does not
  // name starts at 0.
  const listed = calc.goodsInfoList?.find(({ goodsInfoId }) => goodsInfoId === facts.sku.goodsInfoId);
  // Only tells the store, which handles the rest: with a count above 0 it binds the SKU to the
  // promotion first, with 0 it just asks for the progress again. The row does not wait for it; the
  // new number arrives with calc.
  const onCount = ({ goodsInfoId }: GoodsInfo, count: number) => void changeGoodsNum(goodsInfoId, count);
  return <StepperRow {...look} count={listed?.buyCount ?? 0} onCount={onCount} />;
};

/**
 * Everything that is not taken out by name here goes on to the rows as extraData. A value added to
 * the relaxed map below therefore reaches renderRow too and belongs in RowExtra. The request in
 * params is built from the marketing id and the chosen filters, so a change of either asks for
 * other goods. Clearing is offered only while a category or brand is chosen; otherwise the list
 * gets null.
 */
const PromotionGoodsList = Relax(
  ({ relaxProps: { params, query, clearFilters, ...extraData } }) => (
    <GoodsListView<RowExtra, EsGoodsInfoResponse | null>
      params={params}
      extraData={extraData}
      renderRow={renderRow}
      onDataReached={query}
      clearFilters={params.cateIds?.length || params.brandIds?.length ? clearFilters : null}
    />
  ),
  relaxed<GoodsListPromotionStore>()({
    params: requestQL,
    isShow: 'isShow',
    iepInfo: 'iepInfo',
    calc: 'calc',
    query: noop,
    clearFilters: noop,
    changeGoodsNum: noop,
  }),
);

/**
 * Stands in the page's footer and leads to the purchase list, where the goods are ordered.
 */
const PromotionProgressBar = Relax(
  ({ relaxProps: { calc, marketing } }) => {
    // Without progress there are no numbers to tell, so the whole bar is left out, button
    // included.
    if (!calc) return null;
    // Icon and colour follow the same test as the wording in progressText, so they cannot disagree
    // with it.
    const isReached = isMet(calc);
    return (
      <BottomBar buttons={[{ text: '去购物车', onClick: () => goTo('PurchaseOrderWithoutBottom') }]}>
        <Text style={styles.count}>{countText(calc)}</Text>
        <View style={styles.progress}>
          <Icon name={isReached ? 'checkmark-circle' : 'alert-circle'} size={14} color={isReached ? theme.color.success : theme.color.main} />
          <Text style={styles.progressText}>{progressText(calc, marketing)}</Text>
        </View>
      </BottomBar>
    );
  },
  relaxed<GoodsListPromotionStore>()({ calc: 'calc', marketing: 'marketing' }),
);

/** What each level gives. The gifts themselves are chosen on the purchase list. */
const PromotionGiftPanel = Relax(
  ({ relaxProps: { giftShow, marketing, calc, closeGifts } }) => (
    <Sheet visible={giftShow} title="赠品" onClose={closeGifts}>
      {marketing?.fullGiftLevelList?.map((level) => (
        <View key={level.giftLevelId}>
          <Text style={styles.level}>{giftHeading(marketing.subType, level)}</Text>
          {levelGifts(level, calc?.giftGoodsInfoResponse?.goodsInfos).map(({ sku, num }) => (
            <GiftLine key={sku.goodsInfoId} gift={sku} num={num} />
          ))}
        </View>
      ))}
    </Sheet>
  ),
  relaxed<GoodsListPromotionStore>()({ giftShow: 'giftShow', marketing: 'marketing', calc: 'calc', closeGifts: noop }),
);

/** The goods that take part in a promotion, to put them on the purchase list until it is reached. */
export default StoreProvider(GoodsListPromotionStore)(({ store }: { store: GoodsListPromotionStore }) => {
  // The promotion's id from the route. The store takes 0 in its place when it is undefined.
  const { mid } = useParams<'GoodsListPromotion'>();
  // The store keeps the id before it loads anything, because the goods request and both loads read
  // it from the state.
  const opening = useInit(() => store.init(mid));
  // Can be called while an older count is still on its way: the store drops every answer but that
  // of the last request.
  const recount = () => void store.calcMarketing();
  // The purchase list can be changed on the page that lay over this one, so the progress is asked
  // for again on return.
  useUncovered(recount);
  // Each customer and visitor has a purchase list of their own.
  useMsg('customer:changed', () => store.ifOnTop(recount));
  return (
    <>
      <Page title={<Title />} opening={opening} footer={<PromotionProgressBar />}>
        <PromotionHeader />
        <PromotionSortBar />
        <View style={{ flex: 1 }}>
          <PromotionGoodsList />
          <SaleFilters orders={menu} />
        </View>
      </Page>
      <PromotionGiftPanel />
    </>
  );
});

/** Of two lines, as most promotions have. */
const HEAD = 56;

/**
 * The heights of the header are tied to HEAD: lines of 18 and 20 with a gap of 2 make 40, which
 * leaves 16 of the 56 for the padding above and below. Change them together, or the goods jump
 * when the promotion arrives.
 */
const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.sm,
    paddingHorizontal: theme.space.md,
    paddingVertical: theme.space.sm,
    backgroundColor: theme.color.mainLight,
  },
  headTexts: { flex: 1, gap: 2 },
  days: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textSecond },
  levels: { fontSize: theme.font.md, lineHeight: 20, color: theme.color.text },
  gifts: { alignItems: 'center', gap: 2 },
  giftsText: { fontSize: theme.font.xs, color: theme.color.mainDark },
  count: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textSecond },
  progress: { flexDirection: 'row', alignItems: 'center', gap: theme.space.xs },
  progressText: { flexShrink: 1, fontSize: theme.font.md, lineHeight: 20, color: theme.color.text },
  level: { paddingVertical: theme.space.sm, fontSize: theme.font.md, fontWeight: '600', color: theme.color.text },
});
