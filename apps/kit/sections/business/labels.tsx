import { labelType } from '../../../../api/goods/records';
import { NEGOTIABLE } from '../../../../api/goods/rules';
import { ZOCouponLabel } from '../../../../zokit/biz/coupon-label';
import { LevelTag } from '../../../../zokit/biz/level-tag';
import { MarketingLabel } from '../../../../zokit/biz/marketing-label';
import { Price, SplitPrice } from '../../../../zokit/biz/price';
import { Sample } from '../../sample';

const marketingLabels = [
  { marketingId: 1, marketingType: labelType.gift },
  { marketingId: 2, marketingType: labelType.reduction },
  { marketingId: 3, marketingType: labelType.bundle, marketingDesc: '3件99元，任选' },
];
const couponLabels = [{ couponActivityId: 'a', couponInfoId: 'b' }];

export const Labels = () => (
  <>
    <Sample title="Price: money, line price, points, both, agreed">
      <Price price={458.129} />
      <Price price={458} linePrice={520} bigPriceStyle={{ fontSize: 18 }} />
      <Price price={0} buyPoint={1200} />
      <Price price={12} buyPoint={200} />
      <Price price={NEGOTIABLE} />
    </Sample>
    <Sample title="SplitPrice: money, both, points" row>
      <SplitPrice price={1234.567} />
      <SplitPrice price={5} buyPoint={100} />
      <SplitPrice price={0} buyPoint={100} />
    </Sample>
    <Sample title="MarketingLabel: promotions, group buy, flash sale, distribution">
      <MarketingLabel marketingLabels={marketingLabels} couponLabels={couponLabels} grouponLabel={[]} />
      <MarketingLabel marketingLabels={marketingLabels} grouponLabel={{ grouponActivityId: 'g', marketingDesc: '3人拼团' }} />
      <MarketingLabel marketingLabels={[{ marketingId: 4, marketingType: labelType.flashSale }]} couponLabels={couponLabels} />
      <MarketingLabel marketingLabels={marketingLabels} couponLabels={couponLabels} isSocial />
    </Sample>
    <Sample title="LevelTag, ZOCouponLabel" row>
      <LevelTag text="阶梯价" />
      <ZOCouponLabel text="满1000减50" />
    </Sample>
  </>
);
