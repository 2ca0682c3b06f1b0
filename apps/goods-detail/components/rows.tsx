import { StyleSheet, Text } from 'react-native';

import { tellsSales } from '../../../api/goods/rules';
import { isOfLine, supplierType } from '../../../api/orders/codes';
import { theme } from '../../../core/layout';
import { goTo } from '../../../core/pages';
import { noop, Relax, relaxed } from '../../../core/quorra';
import { Icon } from '../../../zokit/basic/icon';
import { Touch } from '../../../zokit/basic/touch';
import { GoodsRow } from '../../../zokit/goods-detail/row';
import type { GoodsDetailStore } from '../store';

export const GoodsSpecRow = Relax(
  ({ relaxProps: { goods, goodsInfo, chooseSpec } }) => (
    <GoodsRow label={isOfLine(goods.supplierType, supplierType.testing) ? '检测项目' : '规格'} onPress={chooseSpec}>
      {goodsInfo.specText || '无'}
    </GoodsRow>
  ),
  relaxed<GoodsDetailStore>()({ goods: 'goods', goodsInfo: 'goodsInfo', chooseSpec: noop }),
);

/** Where the goods is delivered. */
export const GoodsServiceArea = Relax(
  ({ relaxProps: { goods } }) => <GoodsRow label="服务范围">{goods.destinationAreaName || '-'}</GoodsRow>,
  relaxed<GoodsDetailStore>()({ goods: 'goods' }),
);

export const CumulativeSales = Relax(({ relaxProps: { goods, goodsInfo } }) => {
  const { goodsSalesNum = 0 } = goods;
  const isTold = tellsSales({ cateId: goodsInfo.cateId, supplierType: goods.supplierType });
  return isTold && goodsSalesNum > 0 ? <Text style={styles.sales}>累计销量:{goodsSalesNum}</Text> : null;
}, relaxed<GoodsDetailStore>()({ goods: 'goods', goodsInfo: 'goodsInfo' }));

/** Tells above the bottom bar that the SKU can also be bought by a group. */
export const GrouponTip = Relax(
  ({ relaxProps: { goodsInfo } }) =>
    goodsInfo.grouponLabel?.grouponActivityId ? (
      <Touch onPress={() => goTo('SpellGroupDetail', { skuId: goodsInfo.goodsInfoId })} style={styles.tip}>
        <Icon name="people" size={16} color={theme.color.main} />
        <Text style={styles.tipText}>该商品正在进行拼团</Text>
        <Text allowFontScaling={false} style={styles.look}>
          立即查看
        </Text>
      </Touch>
    ) : null,
  relaxed<GoodsDetailStore>()({ goodsInfo: 'goodsInfo' }),
);

const styles = StyleSheet.create({
  sales: { fontSize: theme.font.sm, color: theme.color.textThird },
  tip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.sm,
    height: 40,
    paddingHorizontal: theme.space.lg,
    backgroundColor: theme.color.mainLight,
  },
  tipText: { flex: 1, fontSize: theme.font.md, color: theme.color.text },
  look: {
    paddingHorizontal: theme.space.sm,
    borderWidth: 1,
    borderColor: theme.color.main,
    borderRadius: theme.radius.round,
    fontSize: theme.font.sm,
    lineHeight: 22,
    color: theme.color.mainDark,
  },
});
