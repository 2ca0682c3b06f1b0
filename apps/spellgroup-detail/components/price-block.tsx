import { StyleSheet, View } from 'react-native';

import { theme } from '../../../core/layout';
import { isLoginOrNotOpen } from '../../../core/login-state';
import { Relax, relaxed } from '../../../core/quorra';
import { addZero } from '../../../core/util';
import { LinePrice, PriceText } from '../../../zokit/goods-detail/price-text';
import { FollowButton } from '../../../zokit/goods-detail/title';
import type { SpellGroupDetailStore } from '../store';

/** What a member of a group pays, beside the usual price, and the heart. */
export const SpellGroupPriceBlock = Relax(({ relaxProps: { goods, goodsInfo } }) => {
  const linePrice = goods.linePrice || (isLoginOrNotOpen() && goodsInfo.marketPrice) || 0;
  return (
    <View style={styles.block}>
      <PriceText text={`¥${addZero(goodsInfo.grouponPrice)}`} />
      <View style={styles.line}>{Number(linePrice) > Number(goodsInfo.grouponPrice ?? 0) ? <LinePrice text={`￥${addZero(linePrice)}`} /> : null}</View>
      <FollowButton />
    </View>
  );
}, relaxed<SpellGroupDetailStore>()({ goods: 'goods', goodsInfo: 'goodsInfo' }));

const styles = StyleSheet.create({
  block: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm },
  line: { flex: 1 },
});
