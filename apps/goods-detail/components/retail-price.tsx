import { StyleSheet, Text, View } from 'react-native';

import { soldPercent } from '../../../api/marketing/rules';
import { theme } from '../../../core/layout';
import { useCustomer } from '../../../core/login-state';
import { noop, Relax, relaxed, type Relaxed } from '../../../core/quorra';
import { ProgressBar } from '../../../zokit/basic/progress-bar';
import { Tag } from '../../../zokit/basic/tag';
import { LinePrice, PriceText } from '../../../zokit/goods-detail/price-text';
import { StepPrices } from '../../../zokit/goods-detail/wholesale-price';
import { LoadFailed } from '../../../zokit/page/load-failed';
import { enterprisePrice, retailPrice, type RetailPrice } from '../price';
import type { Sale } from '../sale';
import type { GoodsDetailStore } from '../store';

const shown = relaxed<GoodsDetailStore>()({ goods: 'goods', goodsInfo: 'goodsInfo', spuContext: 'spuContext', iepDetail: 'iepDetail' });

interface Props extends Relaxed<typeof shown> {
  sale: Sale;
}

/** Keeps the place of a flash sale's price until it is known. */
const AwaitedPrice = Relax(
  ({ relaxProps: { hasFlashFailed, loadFlashSale } }) =>
    hasFlashFailed ? <LoadFailed isLine text="价格加载失败，点击重试" onRetry={() => loadFlashSale(true)} /> : <PriceText text=" " />,
  relaxed<GoodsDetailStore>()({ hasFlashFailed: 'hasFlashFailed', loadFlashSale: noop }),
);

const EnterprisePrice = ({ enterprise }: Pick<RetailPrice, 'enterprise'>) =>
  enterprise ? (
    <View style={styles.enterprise}>
      <Text style={styles.enterprisePrice}>{enterprise.price}</Text>
      {enterprise.name ? <Tag text={enterprise.name} color={theme.color.text} /> : null}
    </View>
  ) : null;

/** Below the prices of a wholesale goods: what a company pays for the SKU on show instead. */
export const GoodsEnterprisePrice = Relax(
  ({ relaxProps: { goodsInfo, iepDetail } }) => <EnterprisePrice enterprise={enterprisePrice(goodsInfo, iepDetail)} />,
  shown,
);

/** What the SKU on show costs in the way it is sold now. */
export const GoodsRetailPrice = Relax(({ relaxProps: { goods, goodsInfo, spuContext, iepDetail }, sale }: Props) => {
  const { isDistributor } = useCustomer();
  const { points, price, steps, enterprise, linePrice, commission, deposit } = retailPrice(goodsInfo, sale, {
    iep: iepDetail,
    isDistributor,
    intervalPrices: spuContext.goodsIntervalPrices,
    unit: goods.goodsUnit,
  });
  const sold = sale.flash ? soldPercent(sale.flash) : undefined;
  if (sale.awaitsFlash) {
    return (
      <View style={[styles.block, styles.awaited]}>
        <AwaitedPrice />
      </View>
    );
  }
  return (
    <View style={styles.block}>
      <View style={styles.row}>
        {points ? (
          <Text style={styles.points}>
            <Text style={styles.number}>{points}</Text>积分{price ? '+' : ''}
          </Text>
        ) : null}
        {steps ? <StepPrices steps={steps} /> : price ? <PriceText text={price} /> : null}
        <EnterprisePrice enterprise={enterprise} />
        {linePrice ? <LinePrice text={linePrice} /> : null}
        {commission ? <Text style={styles.commission}>{commission}</Text> : null}
      </View>
      {deposit ? <Text style={styles.deposit}>{deposit}</Text> : null}
      {sold !== undefined ? (
        <View style={styles.sold}>
          <Text allowFontScaling={false} style={styles.soldText}>
            {`已抢${sold}%`}
          </Text>
          <ProgressBar label="已抢" percent={sold} containerStyles={styles.progress} />
        </View>
      ) : null}
    </View>
  );
}, shown);

const styles = StyleSheet.create({
  block: { gap: theme.space.xs },
  // As high as the price with the share that is sold.
  awaited: { minHeight: 54, alignItems: 'flex-start' },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: theme.space.sm },
  points: { fontSize: theme.font.md, fontWeight: '700', color: theme.color.price },
  number: { fontSize: 28, lineHeight: 34 },
  enterprise: { flexDirection: 'row', alignItems: 'center', gap: theme.space.xs },
  enterprisePrice: { fontSize: theme.font.lg, fontWeight: '600', color: theme.color.text },
  commission: { fontSize: theme.font.md, color: theme.color.price },
  deposit: { fontSize: theme.font.md, color: theme.color.price },
  sold: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm },
  soldText: { minWidth: 64, fontSize: theme.font.sm, color: theme.color.textSecond },
  progress: { flex: 1, alignSelf: 'auto' },
});
