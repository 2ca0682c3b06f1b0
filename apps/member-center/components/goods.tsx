/*
 * Draws the member centre as one goods list whose header holds the rest of the page, so that
 * everything scrolls together. MemberGoods gives GoodsListView fixed query params and, as
 * extraData, two values from the store's iepInfo, which reach renderRow as part of look. renderRow
 * then works out the facts of a row and picks one of two row components for it.
 */
import { StyleSheet, Text, View } from 'react-native';

import { goodsSort, type EsGoodsInfoQueryRequest } from '../../../api/goods/lists';
import { isOfLine, supplierType } from '../../../api/orders/codes';
import { theme } from '../../../core/layout';
import { goTo } from '../../../core/pages';
import { noop, Relax, relaxed } from '../../../core/quorra';
import { Gradient } from '../../../zokit/basic/gradient';
import { Icon } from '../../../zokit/basic/icon';
import { Touch } from '../../../zokit/basic/touch';
import { HotExchange } from '../../../zokit/biz/hot-exchange';
import { goodsFacts, type GoodsListRow } from '../../../zokit/goods-list/facts';
import { GoodsRow } from '../../../zokit/goods-list/goods-row';
import { GoodsListView, type GoodsListLook } from '../../../zokit/goods-list/list';
import { StepperRow } from '../../../zokit/goods-list/stepper-row';
import { tellRefusal } from '../../../zokit/list/paged-rows';
import type { MemberCenterStore } from '../store';
import { MemberHeader } from './header';
import { RightsCard } from './rights';

const MallButton = () => (
  <Touch role="link" reach={8} onPress={() => goTo('PointsMall')}>
    <Gradient colors={theme.gradient} style={styles.mall}>
      <Text allowFontScaling={false} style={styles.mallText}>
        积分商城
      </Text>
      <Icon name="chevron-forward" size={12} color={theme.color.onMain} />
    </Gradient>
  </Touch>
);

/**
 * The store's hotExchange arrives under the name goods, and the spread hands it on as a prop of
 * HotExchange, so the key in relaxed has to match that prop's name.
 */
const Hot = Relax(({ relaxProps }) => <HotExchange {...relaxProps} action={<MallButton />} />, relaxed<MemberCenterStore>()({ goods: 'hotExchange' }));

/** All that scrolls above the goods. */
const renderHeader = () => (
  <>
    <MemberHeader />
    <RightsCard />
    <Hot />
    <View style={styles.titleBar}>
      <Text role="heading" aria-level={2} allowFontScaling={false} style={styles.title}>
        会员最爱买
      </Text>
    </View>
  </>
);

/**
 * What renderRow gets beyond the list's own look; the names have to match the keys of extraData
 * below.
 */
interface Extra {
  enterprisePriceName?: string;
  isIepAuth?: boolean;
}

/**
 * Stays outside the component, as do renderHeader and params, so the list gets the same references
 * in each render of MemberGoods.
 */
const renderRow = (row: GoodsListRow, look: Extra & GoodsListLook) => {
  const facts = goodsFacts(row, look);
  // A row for which goodsFacts gives nothing is left out of the list.
  if (!facts) return null;
  // Goods of the materials and parts lines get the row with a stepper, others the plain GoodsRow.
  // Both take the same look and facts, so the choice rests on supplierType alone.
  return isOfLine(facts.sku.supplierType, supplierType.materials, supplierType.parts) ? (
    <StepperRow {...look} facts={facts} />
  ) : (
    <GoodsRow {...look} facts={facts} />
  );
};

const params: EsGoodsInfoQueryRequest = { keywords: '', brandIds: [], sortFlag: goodsSort.default, stockFlag: 1 };

/** What members buy most, below everything else of the page. */
export const MemberGoods = Relax(
  ({ relaxProps: { iep, loadMissing } }) => (
    <GoodsListView<Extra>
      listView={false}
      params={params}
      pageSize={20}
      isPagination={false}
      extraData={{ isIepAuth: iep.isIepAuth, enterprisePriceName: iep.iepInfo?.enterprisePriceName }}
      isFreshOnReturn
      onDataReached={tellRefusal}
      onRenewed={loadMissing}
      renderHeader={renderHeader}
      renderRow={renderRow}
      endSpace={theme.space.md}
    />
  ),
  relaxed<MemberCenterStore>()({ iep: 'iepInfo', loadMissing: noop }),
);

const styles = StyleSheet.create({
  mall: { flexDirection: 'row', alignItems: 'center', gap: 2, height: 26, paddingLeft: theme.space.md, paddingRight: theme.space.sm, borderRadius: 13 },
  mallText: { fontSize: theme.font.sm, color: theme.color.onMain },
  titleBar: { justifyContent: 'center', height: theme.touch, marginTop: theme.space.md, paddingHorizontal: theme.space.lg, backgroundColor: theme.color.card },
  title: { fontSize: theme.font.lg, fontWeight: '700', color: theme.color.text },
});
