import { useState } from 'react';
import { Text, View } from 'react-native';

import type { CouponView, MyCouponRequest } from '../../../../api/coupons/records';
import type { GoodsEvaluateVO } from '../../../../api/evaluations/records';
import { config } from '../../../../core/config';
import { tip } from '../../../../core/msg';
import { PillButton } from '../../../../zokit/basic/pill-button';
import { Rating } from '../../../../zokit/basic/rating';
import { CouponCard } from '../../../../zokit/coupons/coupon-card';
import { CouponTypeMenu, CouponTypeTitle } from '../../../../zokit/coupons/type-menu';
import { EvaluationAuthor } from '../../../../zokit/evaluations/author';
import { GoodsCouponCard } from '../../../../zokit/goods-detail/coupon-sheet';
import { Sample } from '../../sample';

const coupon: CouponView = {
  couponId: 'c',
  activityId: 'a',
  activityConfigId: 'x',
  couponType: 0,
  denomination: 20,
  fullBuyType: 0,
  platformFlag: 1,
  scopeType: 0,
  rangeDayType: 1,
  effectiveDays: 30,
  leftFlag: true,
};
const ofStore: CouponView = { ...coupon, couponType: 1, platformFlag: 0, denomination: 1888.88, fullBuyType: 1, fullBuyPrice: 100000 };
const dated: CouponView = { ...ofStore, rangeDayType: 0, couponStartTime: '2027-01-01', couponEndTime: '2027-03-31' };

const evaluation: GoodsEvaluateVO = {
  evaluateId: 'e',
  goodsInfoId: 's',
  evaluateScore: 4,
  isAnonymous: 0,
  customerName: '苏州恒信建设工程有限公司姑苏区分公司',
  customerLabelList: ['enterprise-customer'],
};
const iepInfo = {
  enterpriseCustomerName: '企业会员',
  enterpriseCustomerLogo: JSON.stringify([{ url: `${new URL(config.BFF_HOST).origin}/pic/logo-3.png` }]),
};

/** What belongs to coupons and evaluations. */
export const Coupons = () => {
  const [couponType, setCouponType] = useState<MyCouponRequest['couponType']>(null);
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <Sample title="CouponCard: with a button, near its end, over">
        <CouponCard isOnWhite coupon={coupon} kind="通用券" place="全平台可用" scope="限品牌：仅限[磐石][恒塑][固蓝][砼友]可用" validity="领取后30天内有效">
          <PillButton text="立即使用" isMain />
        </CouponCard>
        <CouponCard isOnWhite coupon={ofStore} kind="店铺券" place="仅苏州恒信建材有限公司姑苏区旗舰店可用" validity="2027-01-01至2027-03-31" mark="即将过期" />
        <CouponCard isOnWhite isOff coupon={ofStore} kind="店铺券" place="仅恒信建材可用" validity="2027-01-01至2027-03-31">
          <Text>已过期</Text>
        </CouponCard>
      </Sample>
      <Sample title="GoodsCouponCard: to take, taken, valid later, sold out">
        {[coupon, { ...ofStore, hasFetched: true, couponStarted: true, couponWillEnd: true }, { ...dated, hasFetched: true }, { ...dated, leftFlag: false }].map(
          (one, place) => (
            <GoodsCouponCard key={place} coupon={one} storeName="苏州恒信建材有限公司姑苏区人民路旗舰店" receiveCoupon={() => tip('领取')} onLogin={() => {}} />
          ),
        )}
      </Sample>
      <Sample title="CouponTypeTitle, CouponTypeMenu" wide>
        <View style={{ alignItems: 'center', height: 32 }}>
          <CouponTypeTitle isOpen={isOpen} onPress={() => setOpen(!isOpen)} />
        </View>
        <View style={{ height: 72 }}>
          <CouponTypeMenu isOpen={isOpen} couponType={couponType} onChoose={setCouponType} onClose={() => setOpen(false)} />
        </View>
      </Sample>
      <Sample title="EvaluationAuthor: company, anonymous">
        <EvaluationAuthor evaluation={evaluation} iepInfo={iepInfo}>
          <Rating rating={4} disabled />
        </EvaluationAuthor>
        <EvaluationAuthor evaluation={{ ...evaluation, isAnonymous: 1 }} iepInfo={null} />
      </Sample>
    </>
  );
};
