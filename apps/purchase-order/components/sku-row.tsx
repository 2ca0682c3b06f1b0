import { StyleSheet, Text, View } from 'react-native';

import { goodsStatus } from '../../../api/goods/records';
import { promotionText } from '../../../api/marketing/rules';
import { isLocked, lineOffer } from '../../../api/purchase/rules';
import { theme } from '../../../core/layout';
import { goTo } from '../../../core/pages';
import { noop, Relax, relaxed, type Relaxed } from '../../../core/quorra';
import { Icon } from '../../../zokit/basic/icon';
import { Touch } from '../../../zokit/basic/touch';
import { Price } from '../../../zokit/biz/price';
import { SalePicture } from '../../../zokit/biz/sale-picture';
import { Check } from '../../../zokit/form/check';
import { NumInput } from '../../../zokit/form/num-input';
import type { ListedSku } from '../actor';
import { chosenPromotion } from '../staging';
import type { PurchaseOrderStore } from '../store';

const MOST = 9_999_999;

const row = relaxed<PurchaseOrderStore>()({
  edit: 'edit',
  intervalPrices: 'intervalPrices',
  sales: 'sales',
  goodsMarketingMap: 'goodsMarketingMap',
  goodsMarketings: 'goodsMarketings',
  isDistributing: 'showDistributeCommission',
  iep: 'iepDetail',
  checkSku: noop,
  changeSkuNum: noop,
  onSkuChange: noop,
  showModal: noop,
});

interface Look {
  /** No other SKU of the goods is on the list. */
  isOnly: boolean;
  hasOneSpec: boolean;
}

const Line = Relax(({ sku, isOnly, hasOneSpec, relaxProps }: Relaxed<typeof row> & Look & { sku: ListedSku }) => {
  const { edit, sales, iep, checkSku, changeSkuNum, onSkuChange, showModal } = relaxProps;
  const { goodsInfoId: skuId, goodsInfoName, specText } = sku;
  const { outOfStock, price, states } = lineOffer(sku, { ...relaxProps, isEdited: edit, hasEnterprisePrices: !!iep.isIepAuth });
  const promotion = chosenPromotion(relaxProps, skuId);
  const hasChoice = (relaxProps.goodsMarketingMap[skuId]?.length ?? 0) > 1;
  const isOff = outOfStock && styles.off;
  const open = isOnly ? undefined : () => goTo('GoodsDetail', { skuId });
  return (
    <View role="article" style={styles.row}>
      <View style={styles.line}>
        <Check
          checked={!!sku.checked}
          disable={!edit && (sku.goodsStatus === goodsStatus.outOfStock || isLocked(sku, sales))}
          onCheck={() => checkSku(skuId)}
          label={`选择 ${goodsInfoName}`}
        />
        <Touch role="link" aria-label={goodsInfoName} disabled={!open} onPress={open}>
          <SalePicture src={sku.goodsInfoImg} size={80} states={states} cover={outOfStock ? '缺货' : undefined} />
        </Touch>
        <View style={styles.texts}>
          <Text numberOfLines={1} onPress={open} style={[styles.name, isOff]}>
            {String(goodsInfoName ?? '').trim()}
          </Text>
          {isOnly && hasOneSpec ? (
            <Text numberOfLines={1} style={[styles.spec, isOff]}>
              {specText}
            </Text>
          ) : (
            <Touch aria-label={`规格 ${specText ?? ''}`} reach={6} onPress={() => void onSkuChange(skuId)} style={styles.chip}>
              <Text numberOfLines={2} style={[styles.spec, isOff]}>
                {specText || '选择规格'}
              </Text>
              <Icon name="chevron-down" size={12} color={theme.color.textThird} />
            </Touch>
          )}
          <View style={styles.foot}>
            <Price price={price} buyPoint={sku.buyPoint} />
            {edit ? null : (
              <View style={styles.stepper}>
                <NumInput
                  value={outOfStock ? 0 : (sku.buyCount ?? 0)}
                  min={outOfStock ? 0 : 1}
                  max={MOST}
                  disableNumberInput={outOfStock}
                  onChange={(count) => changeSkuNum(count, skuId)}
                />
              </View>
            )}
          </View>
          {sku.error && (isOnly || !edit) ? <Text style={styles.error}>{sku.error}</Text> : null}
        </View>
      </View>
      {promotion ? (
        <View style={styles.promotion}>
          <View style={styles.arrow} />
          <Text style={styles.label}>促销</Text>
          <Text numberOfLines={1} style={styles.offer}>
            {promotionText(promotion)}
          </Text>
          {hasChoice ? (
            <Touch aria-label="修改促销" reach={12} onPress={() => showModal({ goodsInfoId: skuId })} style={styles.change}>
              <Text style={styles.changeText}>修改</Text>
              <Icon name="chevron-forward" size={12} color={theme.color.main} />
            </Touch>
          ) : null}
        </View>
      ) : null}
    </View>
  );
}, row);

const lines = relaxed<PurchaseOrderStore>()({ skus: 'skus' });

/** A line of the purchase list. */
export const SkuRow = Relax(({ skuId, relaxProps: { skus }, ...look }: Relaxed<typeof lines> & Look & { skuId: string }) => {
  const sku = skus.find(({ goodsInfoId }) => goodsInfoId === skuId);
  return sku ? <Line sku={sku} {...look} /> : null;
}, lines);

const styles = StyleSheet.create({
  row: { paddingHorizontal: theme.space.md, paddingVertical: theme.space.md, gap: theme.space.sm },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  texts: { flex: 1, minWidth: 0, minHeight: 80, gap: theme.space.xs },
  name: { fontSize: theme.font.md, lineHeight: 20, color: theme.color.text },
  spec: { flexShrink: 1, minWidth: 0, fontSize: theme.font.sm, lineHeight: 16, color: theme.color.textSecond },
  off: { color: theme.color.textDisabled },
  chip: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.xs,
    paddingHorizontal: theme.space.sm,
    paddingVertical: 3,
    borderRadius: theme.radius.sm,
    backgroundColor: theme.color.fill,
  },
  foot: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', minHeight: 28, marginTop: 'auto' },
  stepper: { marginLeft: 'auto' },
  error: { alignSelf: 'flex-end', fontSize: theme.font.sm, color: theme.color.price },
  promotion: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.sm,
    height: 28,
    paddingHorizontal: theme.space.sm,
    borderRadius: theme.radius.sm,
    backgroundColor: theme.color.page,
  },
  arrow: { position: 'absolute', top: -4, left: 72, width: 8, height: 8, backgroundColor: theme.color.page, transform: [{ rotate: '45deg' }] },
  label: { fontSize: theme.font.sm, fontWeight: '600', color: theme.color.main },
  offer: { flex: 1, fontSize: theme.font.sm, color: theme.color.textSecond },
  change: { flexDirection: 'row', alignItems: 'center' },
  changeText: { fontSize: theme.font.sm, color: theme.color.main },
});
