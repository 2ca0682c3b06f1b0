import { StyleSheet, Text, View } from 'react-native';

import type { Id } from '../../../api/client';
import { goodsStatus } from '../../../api/goods/records';
import { marketingType } from '../../../api/marketing/records';
import { isReached, linePrice, progressTexts } from '../../../api/purchase/rules';
import { theme } from '../../../core/layout';
import { goTo } from '../../../core/pages';
import { noop, Relax, relaxed, type Relaxed } from '../../../core/quorra';
import { addZero } from '../../../core/util';
import { Icon } from '../../../zokit/basic/icon';
import { Tag } from '../../../zokit/basic/tag';
import { Touch } from '../../../zokit/basic/touch';
import { ZOCouponLabel } from '../../../zokit/biz/coupon-label';
import { GoodsLine } from '../../../zokit/biz/goods-line';
import { Check } from '../../../zokit/form/check';
import { progressOf } from '../gifts';
import { checkedStoresQL, type Item } from '../ql';
import type { PurchaseOrderStore } from '../store';

type ItemOf<K extends Item['kind']> = Extract<Item, { kind: K }>;

const store = relaxed<PurchaseOrderStore>()({ checkedStores: checkedStoresQL, checkStore: noop, changeCoupon: noop });

export const StoreRow = Relax(({ item, relaxProps }: Relaxed<typeof store> & { item: ItemOf<'store'> }) => {
  const { checkedStores, checkStore, changeCoupon } = relaxProps;
  const { storeId, storeName } = item.store;
  return (
    <View style={styles.store}>
      <Check checked={checkedStores.includes(storeId)} onCheck={(checked) => checkStore(storeId, checked)} label={`选择 ${storeName}`} />
      <Touch role="link" reach={8} onPress={() => goTo('StoreMain', { storeId })} style={styles.storeLink}>
        <Icon name="storefront-outline" size={16} />
        <Text numberOfLines={1} style={styles.storeName}>
          {storeName}
        </Text>
        <Icon name="chevron-forward" size={14} color={theme.color.textThird} />
      </Touch>
      {item.hasCoupons ? (
        <Touch aria-label="优惠券" reach={12} onPress={() => void changeCoupon(storeId)}>
          <ZOCouponLabel text="优惠券" />
        </Touch>
      ) : null}
    </View>
  );
}, store);

const promotion = relaxed<PurchaseOrderStore>()({ storeMarketing: 'storeMarketing', edit: 'edit', showModal: noop });

export const PromotionRow = Relax(({ marketingId, relaxProps }: Relaxed<typeof promotion> & { marketingId: Id }) => {
  const { storeMarketing, edit, showModal } = relaxProps;
  const progress = progressOf(storeMarketing, marketingId);
  if (!progress) return null;
  const { tag, text } = progressTexts(progress);
  return (
    <View style={styles.promotion}>
      <Tag text={tag} isFramed />
      <Text numberOfLines={2} style={styles.progress}>
        {text}
      </Text>
      {progress.marketingType === marketingType.gift && !edit ? (
        <Touch reach={10} onPress={() => showModal({ marketingId })} style={styles.gifts}>
          <Text style={[styles.action, { color: theme.color.mainDark }]}>{isReached(progress) ? '领取赠品' : '查看赠品'}</Text>
        </Touch>
      ) : null}
      {edit ? null : (
        <Touch role="link" reach={10} onPress={() => goTo('GoodsListPromotion', { mid: marketingId })} style={styles.more}>
          <Text style={styles.action}>去凑单</Text>
          <Icon name="chevron-forward" size={12} color={theme.color.main} />
        </Touch>
      )}
    </View>
  );
}, promotion);

export const GiftRow = ({ item: { gift, num } }: { item: ItemOf<'gift'> }) => (
  <View style={styles.gift}>
    <Check checked disable label="赠品" />
    <Touch
      role="link"
      disabled={gift.goodsStatus === goodsStatus.invalid}
      onPress={() => goTo('GoodsDetail', { skuId: gift.goodsInfoId })}
      style={styles.giftGoods}
    >
      <GoodsLine
        isSmall
        picture={gift.goodsInfoImg}
        tag={<Tag text="赠品" />}
        name={gift.goodsInfoName}
        spec={gift.specText}
        price={<Text style={styles.free}>¥ 0.00</Text>}
        num={num}
      />
    </Touch>
  </View>
);

const invalidHead = relaxed<PurchaseOrderStore>()({ cleanInvalidGoods: noop });

export const InvalidHead = Relax(({ count, relaxProps: { cleanInvalidGoods } }: Relaxed<typeof invalidHead> & { count: number }) => (
  <View style={styles.invalidHead}>
    <Text style={styles.storeName}>失效商品{count}件</Text>
    <Touch reach={12} onPress={() => void cleanInvalidGoods()}>
      <Text style={styles.action}>清空失效宝贝</Text>
    </Touch>
  </View>
), invalidHead);

const invalid = relaxed<PurchaseOrderStore>()({ skus: 'skus', intervalPrices: 'intervalPrices' });

export const InvalidRow = Relax(({ skuId, relaxProps: { skus, intervalPrices } }: Relaxed<typeof invalid> & { skuId: string }) => {
  const sku = skus.find(({ goodsInfoId }) => goodsInfoId === skuId);
  if (!sku) return null;
  return (
    <View style={styles.invalid}>
      <GoodsLine
        picture={sku.goodsInfoImg}
        tag={<Tag text="失效" color={theme.color.textDisabled} />}
        name={sku.goodsInfoName}
        spec={sku.specText}
        price={<Text style={styles.off}>¥ {addZero(linePrice(sku, intervalPrices))}</Text>}
      />
    </View>
  );
}, invalid);

const styles = StyleSheet.create({
  store: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm, height: theme.touch, paddingHorizontal: theme.space.md },
  storeLink: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: theme.space.xs },
  storeName: { flexShrink: 1, fontSize: theme.font.md, fontWeight: '600', color: theme.color.text },
  promotion: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm, minHeight: 32, paddingHorizontal: theme.space.md },
  progress: { flex: 1, fontSize: theme.font.sm, lineHeight: 16, color: theme.color.textSecond },
  gifts: { paddingHorizontal: theme.space.sm, paddingVertical: 2, borderRadius: theme.radius.round, backgroundColor: theme.color.mainLight },
  action: { fontSize: theme.font.sm, color: theme.color.main },
  more: { flexDirection: 'row', alignItems: 'center' },
  gift: { flexDirection: 'row', alignItems: 'center', paddingLeft: theme.space.md },
  giftGoods: { flex: 1 },
  free: { fontSize: theme.font.md, color: theme.color.price },
  invalidHead: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: theme.touch,
    paddingHorizontal: theme.space.lg,
  },
  invalid: { opacity: 0.6 },
  off: { fontSize: theme.font.md, color: theme.color.textThird },
});
