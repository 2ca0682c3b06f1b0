import { StyleSheet, Text, View } from 'react-native';

import { labelType } from '../../../api/goods/records';
import { labelText, promotionsOf } from '../../../api/goods/rules';
import { theme } from '../../../core/layout';
import { noop, Relax, relaxed } from '../../../core/quorra';
import { Tag } from '../../../zokit/basic/tag';
import { GoodsRow } from '../../../zokit/goods-detail/row';
import type { GoodsDetailStore } from '../store';

/** The promotions of the SKU on show, if there are any; opens the sheet with all of them. */
export const GoodsPromotionRow = Relax(({ relaxProps: { goodsInfo, marketingDetail } }) => {
  const labels = promotionsOf(goodsInfo);
  if (!labels.length) return null;
  const withGifts = labels.find((label) => label.marketingType === labelType.gift);
  return (
    <GoodsRow label="促销" onPress={() => marketingDetail(withGifts?.marketingId)}>
      {labels.map((label, place) => (
        <View key={place} style={styles.label}>
          <Tag text={labelText(label)} isFramed />
          <Text numberOfLines={1} style={styles.text}>
            {label.marketingDesc}
          </Text>
        </View>
      ))}
    </GoodsRow>
  );
}, relaxed<GoodsDetailStore>()({ goodsInfo: 'goodsInfo', marketingDetail: noop }));

const styles = StyleSheet.create({
  label: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm, height: 24 },
  text: { flex: 1, fontSize: theme.font.md, color: theme.color.text },
});
