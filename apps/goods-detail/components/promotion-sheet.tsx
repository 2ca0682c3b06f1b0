import { StyleSheet, Text, View } from 'react-native';

import { labelText, promotionsOf } from '../../../api/goods/rules';
import { giftLevelText, levelGifts } from '../../../api/marketing/rules';
import { theme } from '../../../core/layout';
import { goTo } from '../../../core/pages';
import { noop, Relax, relaxed } from '../../../core/quorra';
import { Icon } from '../../../zokit/basic/icon';
import { Tag } from '../../../zokit/basic/tag';
import { Touch } from '../../../zokit/basic/touch';
import { GiftLine } from '../../../zokit/biz/gift-line';
import { marketAll, marketAllByOne } from '../../../zokit/goods-detail/labels';
import { isWholesale } from '../../../zokit/goods-detail/shown-goods';
import { Sheet } from '../../../zokit/overlay/sheet';
import type { GoodsDetailStore } from '../store';

/** All promotions of the goods, and the gifts of the one that gives some. */
export const GoodsPromotionSheet = Relax(({ relaxProps }) => {
  const { show, gifts, goods, goodsInfo, goodsInfos, closeModal } = relaxProps;
  const promotions = promotionsOf({ marketingLabels: (isWholesale(goods) ? marketAll(goodsInfos) : marketAllByOne(goodsInfo)).reverse() });
  const { levelList = [], giftList = [] } = gifts;
  return (
    <Sheet visible={show} title="促销" onClose={closeModal}>
      {promotions.length ? <Text style={styles.hint}>促销活动仅可任选其一，可在购物车修改</Text> : null}
      <View>
        {promotions.map((label) => (
          <Touch key={label.marketingId} onPress={() => goTo('GoodsListPromotion', { mid: label.marketingId })} style={styles.promotion}>
            <Tag text={labelText(label)} isFramed />
            <Text style={styles.text}>{label.marketingDesc}</Text>
            <Icon name="chevron-forward" size={16} color={theme.color.textThird} />
          </Touch>
        ))}
      </View>
      {levelList.map((level) => (
        <View key={level.giftLevelId}>
          <Text style={styles.level}>{giftLevelText(level)}</Text>
          {levelGifts(level, giftList).map(({ sku, num }) => (
            <GiftLine key={sku.goodsInfoId} gift={sku} num={num} />
          ))}
        </View>
      ))}
    </Sheet>
  );
}, relaxed<GoodsDetailStore>()({
  show: 'show',
  gifts: 'gifts',
  goods: 'goods',
  goodsInfo: 'goodsInfo',
  goodsInfos: 'goodsInfos',
  closeModal: noop,
}));

const styles = StyleSheet.create({
  hint: { fontSize: theme.font.sm, color: theme.color.textThird },
  promotion: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm, minHeight: theme.touch },
  text: { flex: 1, fontSize: theme.font.md, lineHeight: 20, color: theme.color.text },
  level: { paddingVertical: theme.space.sm, fontSize: theme.font.md, fontWeight: '600', color: theme.color.text },
});
