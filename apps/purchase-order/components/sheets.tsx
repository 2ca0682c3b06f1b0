import { StyleSheet, Text, View } from 'react-native';

import { goodsStatus } from '../../../api/goods/records';
import { sameId } from '../../../api/ids';
import { marketingType, subType, type FullGiftLevelVO, type MarketingVO } from '../../../api/marketing/records';
import { promotionText } from '../../../api/marketing/rules';
import { isReached } from '../../../api/purchase/rules';
import { Const } from '../../../core/const';
import { theme } from '../../../core/layout';
import { noop, Relax, relaxed, type Relaxed } from '../../../core/quorra';
import { Tag } from '../../../zokit/basic/tag';
import { Touch } from '../../../zokit/basic/touch';
import { GiftLine, giftStatus } from '../../../zokit/biz/gift-line';
import { Check, CheckMark } from '../../../zokit/form/check';
import { ZORetailChoose } from '../../../zokit/goods-choose/retail-choose';
import { CouponSheet } from '../../../zokit/goods-detail/coupon-sheet';
import { Sheet } from '../../../zokit/overlay/sheet';
import { BottomBar } from '../../../zokit/page/bottom-bar';
import { isChosen, progressOf } from '../gifts';
import { giftGoodsInfosQL, marketingOf } from '../ql';
import { chosenPromotion } from '../staging';
import type { PurchaseOrderStore } from '../store';

const need = ({ subType: measure }: MarketingVO, { fullAmount = 0, fullCount = 0 }: FullGiftLevelVO): number =>
  Number(measure === subType.giftByAmount ? fullAmount : fullCount);

const levels = relaxed<PurchaseOrderStore>()({ goods: giftGoodsInfosQL, giftDraft: 'giftDraft', checkGift: noop, closeModal: noop });

interface LevelsProps extends Relaxed<typeof levels> {
  marketing: MarketingVO;
  /** The level that the ticked lines reach: gifts of this one and of those below it can be chosen. */
  reached?: FullGiftLevelVO;
}

/** What a promotion gives away at each level. */
const GiftLevels = Relax(({ marketing, reached, relaxProps: { goods, giftDraft, checkGift, closeModal } }: LevelsProps) => {
  const unit = marketing.subType === subType.giftByAmount ? '' : '件';
  return marketing.fullGiftLevelList?.map((level) => (
    <View key={level.giftLevelId}>
      <Text style={styles.level}>
        满{need(marketing, level)}
        {unit}可获以下赠品，可选{level.giftType ? '一种' : '全部'}
      </Text>
      {level.fullGiftDetailList?.map((detail) => {
        const gift = goods.get(detail.productId);
        if (!gift) return null;
        const offered = { marketing, level, gift: detail };
        const isOut = giftStatus(gift) !== goodsStatus.available || (!!reached && need(marketing, level) > need(marketing, reached));
        return (
          <GiftLine
            key={detail.productId}
            gift={gift}
            num={detail.productNum}
            unit={gift.goodsUnit}
            lead={reached ? <Check checked={isChosen(giftDraft, offered)} disable={isOut} onCheck={() => checkGift(offered)} label={gift.goodsInfoName} /> : null}
            onOpen={closeModal}
          />
        );
      })}
    </View>
  ));
}, levels);

const popover = relaxed<PurchaseOrderStore>()({
  popoverParam: 'popoverParam',
  goodsMarketingMap: 'goodsMarketingMap',
  goodsMarketings: 'goodsMarketings',
  storeMarketing: 'storeMarketing',
  giftDraft: 'giftDraft',
  closeModal: noop,
  chooseGift: noop,
  chooseSkuMarketing: noop,
});

const GiftSheet = Relax(({ relaxProps }: Relaxed<typeof popover>) => {
  const { popoverParam, goodsMarketingMap, storeMarketing, giftDraft, closeModal, chooseGift } = relaxProps;
  const marketingId = popoverParam && 'marketingId' in popoverParam ? popoverParam.marketingId : undefined;
  const marketing = marketingId === undefined ? undefined : marketingOf(goodsMarketingMap, marketingId);
  const progress = marketing && progressOf(storeMarketing, marketing.marketingId);
  const reached = progress && isReached(progress) ? progress.fullGiftLevel : undefined;
  const kinds = giftDraft.filter((gift) => sameId(gift.marketingId, marketingId)).length;
  return (
    <Sheet
      visible={!!marketing}
      title={reached ? '领取赠品' : '查看赠品'}
      footer={
        reached ? (
          <BottomBar buttons={[{ text: '确定', onClick: chooseGift }]}>
            <Text style={styles.text}>已领{kinds}种</Text>
          </BottomBar>
        ) : null
      }
      onClose={closeModal}
    >
      {marketing ? <GiftLevels marketing={marketing} reached={reached} /> : null}
    </Sheet>
  );
}, popover);

const kindOf = (marketing: MarketingVO): string => {
  const text = promotionText(marketing);
  if (marketing.marketingType === marketingType.bundle) return text.split('，')[0]!;
  if (marketing.marketingType === marketingType.multiBuy) return text;
  return `满${Const.marketingType[marketing.marketingType]}`;
};

/** A line joins one promotion only. */
const PromotionSheet = Relax(({ relaxProps }: Relaxed<typeof popover>) => {
  const { popoverParam, goodsMarketingMap, closeModal, chooseSkuMarketing } = relaxProps;
  const skuId = popoverParam && 'goodsInfoId' in popoverParam ? popoverParam.goodsInfoId : undefined;
  const promotions = (skuId !== undefined && goodsMarketingMap[skuId]) || [];
  const chosen = skuId === undefined ? undefined : chosenPromotion(relaxProps, skuId);
  const gifts = promotions.findLast((marketing) => marketing.marketingType === marketingType.gift);
  return (
    <Sheet visible={skuId !== undefined} title="修改促销" onClose={closeModal}>
      <Text style={styles.hint}>促销活动仅可任选其一</Text>
      {promotions.map((marketing) => (
        <Touch
          key={marketing.marketingId}
          role="radio"
          aria-checked={marketing === chosen}
          aria-label={promotionText(marketing)}
          onPress={() => void chooseSkuMarketing(skuId!, marketing.marketingId)}
          style={styles.promotion}
        >
          <CheckMark checked={marketing === chosen} size={22} />
          <Tag text={kindOf(marketing)} isFramed />
          <Text numberOfLines={1} style={styles.text}>
            {promotionText(marketing)}
          </Text>
        </Touch>
      ))}
      {gifts ? <GiftLevels marketing={gifts} /> : null}
    </Sheet>
  );
}, popover);

const StoreCoupons = Relax(
  ({ relaxProps: { couponShow, couponList, storeList, receiveCoupon, closeCoupon } }) => (
    <CouponSheet
      visible={couponShow}
      coupons={couponList}
      storeNameOf={({ storeId }) => storeList[String(storeId)]}
      receiveCoupon={receiveCoupon}
      onClose={closeCoupon}
    />
  ),
  relaxed<PurchaseOrderStore>()({
    couponShow: 'couponShow',
    couponList: 'couponList',
    storeList: 'storeList',
    receiveCoupon: noop,
    closeCoupon: noop,
  }),
);

const SpecChooser = Relax(
  ({ relaxProps: { data, visible, replaced, iepInfo, changeRetailSaleVisible } }) => (
    <ZORetailChoose
      source="1"
      data={data}
      visible={visible}
      goodsInfoId={replaced?.goodsInfoId}
      buyCount={replaced?.buyCount}
      iepInfo={iepInfo}
      changeSpecVisible={changeRetailSaleVisible}
    />
  ),
  relaxed<PurchaseOrderStore>()({
    data: 'spuContext',
    visible: 'showRetailSaleVisible',
    replaced: 'replaced',
    iepInfo: 'iepDetail',
    changeRetailSaleVisible: noop,
  }),
);

/** What comes up over the list. */
export const PurchaseSheets = () => (
  <>
    <GiftSheet />
    <PromotionSheet />
    <StoreCoupons />
    <SpecChooser />
  </>
);

const styles = StyleSheet.create({
  level: { paddingVertical: theme.space.sm, fontSize: theme.font.md, fontWeight: '600', color: theme.color.text },
  hint: { fontSize: theme.font.sm, color: theme.color.textThird },
  promotion: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm, minHeight: 32 },
  text: { flex: 1, fontSize: theme.font.md, color: theme.color.text },
});
