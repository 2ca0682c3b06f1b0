import { levelProgress, maxUsablePoints, movementName, movementNumber } from './rules';

test.each([
  ['a share of the goods amount', { payable: 950, freight: 50, held: 100_000 }, 50, 45_000],
  ['no more than the customer holds', { payable: 950, freight: 50, held: 30_000 }, 50, 30_000],
  ['whole points only', { payable: 10.99, freight: 0, held: 5000 }, 10, 109],
  ['no point lost to binary fractions', { payable: 1.15, freight: 0, held: 5000 }, 100, 115],
  ['nothing to pay', { payable: 0, freight: -10, held: 5000 }, 50, 0],
  ['less left than the freight', { payable: 5, freight: 15, held: 5000 }, 50, 0],
  ['no share set', { payable: 100, freight: 0, held: 5000 }, undefined, 0],
])('usable points: %s', (_, order, rate, points) => {
  expect(maxUsablePoints(order, rate)).toBe(points);
});

test.each([
  ['12', '{"orderNo":"O1"}', '订单抵扣', '订单编号:O1'],
  [15, '{"orderNo":"O1","returnOrderNo":"R1"}', '退单返还', '退单编号:R1'],
  ['11', '{}', '订单完成', ''],
  ['11', 'broken', '订单完成', ''],
  ['0', '{"orderNo":"O1"}', '签到', ''],
  ['20', undefined, '', ''],
])('movement of kind %s with %s', (serviceType, content, name, number) => {
  expect([movementName(serviceType), movementNumber({ serviceType, content })]).toEqual([name, number]);
});

describe('progress through the levels', () => {
  const levels = [
    { customerLevelId: 7, customerLevelName: '普通', growthValue: 0 },
    { customerLevelId: 3, customerLevelName: '银牌', growthValue: 200 },
    { customerLevelId: 9, customerLevelName: '金牌', growthValue: 1000 },
  ];

  test.each([
    ['on the way', 3, 250, '金牌', 750, 25],
    ['past the next threshold', 7, 260, '银牌', -60, 99],
    ['at the top', 9, 1200, undefined, 0, 99],
  ])('%s', (_, customerLevelId, customerGrowthValue, next, missing, percent) => {
    const progress = levelProgress(levels, { customerLevelId, customerGrowthValue });
    expect(progress.current?.customerLevelId).toBe(customerLevelId);
    expect([progress.next?.customerLevelName, progress.missing, progress.percent]).toEqual([next, missing, percent]);
  });
});
