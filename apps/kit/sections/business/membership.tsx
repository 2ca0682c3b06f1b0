import { useEffect, useState } from 'react';

import { pointsMallController } from '../../../../api/points/operations';
import type { PointsGoodsVO } from '../../../../api/points/records';
import { levelProgress } from '../../../../api/points/rules';
import { HotExchange } from '../../../../zokit/biz/hot-exchange';
import { LevelBar } from '../../../../zokit/biz/level-bar';
import { MovementRow } from '../../../../zokit/biz/movement-row';
import { ValueCard } from '../../../../zokit/biz/value-card';
import { Sample } from '../../sample';

const levels = [
  { customerLevelId: 1, customerLevelName: '普通会员', growthValue: 0 },
  { customerLevelId: 2, customerLevelName: '白银会员', growthValue: 500 },
];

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
      <Sample title="HotExchange" wide>
        <HotExchange goods={goods} />
      </Sample>
    </>
  );
};
