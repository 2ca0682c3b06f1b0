/*
 * Draws one line of goods under a material: picture, name and price on the left, a button with the
 * commission on the right. It keeps no state; the left part opens the goods' own page, and the
 * button hands the goods to the caller's onShare.
 */
import { StyleSheet, Text, View } from 'react-native';

import type { GoodsInfo } from '../../../api/goods/records';
import { theme } from '../../../core/layout';
import { goTo } from '../../../core/pages';
import { addZero } from '../../../core/util';
import { Gradient } from '../../../zokit/basic/gradient';
import { Touch } from '../../../zokit/basic/touch';
import { ZOImage } from '../../../zokit/media/image';

/** The goods that a material is about, with what a distributor earns by it. */
export const GoodsCard = ({ goodsInfo, onShare }: { goodsInfo: GoodsInfo; onShare: (goodsInfo: GoodsInfo) => void }) => {
  // Navigation needs just the id, while onShare gets the whole goodsInfo, which the sharing dialog
  // takes as its goods.
  const { goodsInfoId, goodsInfoImg, goodsInfoName, marketPrice, distributionCommission } = goodsInfo;
  // The two touch areas lie side by side, not one inside the other, so a press on the button
  // doesn't open the goods as well.
  return (
    <View style={styles.card}>
      <Touch role="link" aria-label={goodsInfoName} onPress={() => goTo('GoodsDetail', { skuId: goodsInfoId })} style={styles.goods}>
        <ZOImage src={goodsInfoImg} width={40} height={40} style={styles.picture} />
        <View style={styles.texts}>
          <Text numberOfLines={1} style={styles.name}>
            {goodsInfoName}
          </Text>
          <Text style={styles.price}>￥{addZero(marketPrice)}</Text>
        </View>
      </Touch>
      <Touch reach={8} onPress={() => onShare(goodsInfo)}>
        <Gradient colors={theme.gradient} style={styles.share}>
          <Text allowFontScaling={false} style={styles.shareText}>
            分享赚{addZero(distributionCommission)}元
          </Text>
        </Gradient>
      </Touch>
    </View>
  );
};

/**
 * Goods and texts have flex 1 and the name is held to one line, so a long name is cut before it
 * pushes the button out. The button is 28 high with a radius of 14, half of that, for round ends;
 * its text ignores the phone's font scale to fit this height.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm, padding: theme.space.sm, borderRadius: theme.radius.md, backgroundColor: theme.color.page },
  goods: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: theme.space.sm },
  picture: { borderRadius: theme.radius.sm },
  texts: { flex: 1, gap: 2 },
  name: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.text },
  price: { fontSize: theme.font.md, lineHeight: 18, fontWeight: '600', color: theme.color.price },
  share: { height: 28, justifyContent: 'center', paddingHorizontal: theme.space.md, borderRadius: 14 },
  shareText: { fontSize: theme.font.sm, fontWeight: '600', color: theme.color.onMain },
});
