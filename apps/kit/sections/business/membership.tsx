import { useEffect, useState } from 'react';

import type { CouponInfoVO } from '../../../../api/coupons/records';
import { pointsMallController } from '../../../../api/points/operations';
import type { PointsGoodsVO } from '../../../../api/points/records';
import { levelProgress } from '../../../../api/points/rules';
import { HotExchange } from '../../../../zokit/biz/hot-exchange';
import { LevelBadge } from '../../../../zokit/biz/level-badge';
import { LevelBar } from '../../../../zokit/biz/level-bar';
import { MovementRow } from '../../../../zokit/biz/movement-row';
import { Points } from '../../../../zokit/biz/points';
import { ValueCard } from '../../../../zokit/biz/value-card';
import { PointsCoupon } from '../../../../zokit/coupons/points-coupon';
import { Sample } from '../../sample';

const levels = [
  { customerLevelId: 1, customerLevelName: '普通会员', growthValue: 0 },
  { customerLevelId: 2, customerLevelName: '白银会员', growthValue: 500 },
];

const coupon: CouponInfoVO = { denomination: 20, fullBuyType: 1, fullBuyPrice: 300, platformFlag: 1, couponType: 0, scopeType: 1, scopeNames: ['磐石', '启衡'], rangeDayType: 1, effectiveDays: 30 };

const Level = ({ id, growth }: { id: number; growth: number }) => {
  const progress = levelProgress(levels, { customerLevelId: id, customerGrowthValue: growth });
  return (
    <LevelBar progress={progress} missing={progress.missing}>
      当前成长值 {growth}
    </LevelBar>
  );
};

export const Membership = () => {
  const [goods, setGoods] = useState<readonly PointsGoodsVO[]>([]);
  useEffect(() => {
    pointsMallController.hotExchange({ pageSize: 10 }).then(
      (found) => setGoods(found?.pointsGoodsVOPage?.content ?? []),
      () => undefined,
    );
  }, []);
  return (
    <>
      <Sample title="LevelBar: on the way, at the top">
        <Level id={1} growth={320} />
        <Level id={2} growth={900} />
      </Sample>
      <Sample title="ValueCard: known, failed; MovementRow" wide>
        <ValueCard label="当前积分" value={6322} onRetry={() => undefined} rulesTitle="积分规则" rules="<p>签到可以获得积分。</p>" />
        <ValueCard label="当前积分" value={null} onRetry={() => undefined} rulesTitle="积分规则" />
        <MovementRow title="签到" time="2026-03-09T08:05:00" amount="+5" isGain />
        <MovementRow title="订单抵扣" note="订单编号:O1001" time="2026-03-08T08:05:00" amount="-50" isGain={false} />
      </Sample>
      <Sample title="LevelBadge, Points" row>
        <LevelBadge customerLevelName="黄金会员" />
        <Points points={260} />
      </Sample>
      <Sample title="PointsCoupon: offered, sold out" wide>
        <PointsCoupon coupon={coupon}>
          <Points points={150} />
        </PointsCoupon>
        <PointsCoupon coupon={coupon} isOff />
      </Sample>
      <Sample title="HotExchange" wide>
        <HotExchange goods={goods} />
      </Sample>
    </>
  );
};
