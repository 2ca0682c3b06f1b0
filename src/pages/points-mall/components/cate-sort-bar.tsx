import { pointsSort, type PointsSort } from '../../../../api/points/records';
import { Tabs } from '../../../../zokit/basic/tabs';
import { BarSort, SortBar } from '../../../../zokit/goods-list/sort-bar';
import { useActions, usePage } from '../actions';
import { sortFlagOf } from '../list';

const ALL = 'all';
const COUPONS = 'coupons';

/** Only what the customer's points are enough for; takes the place of an order. */
const AFFORDABLE = 'affordable';
type Order = PointsSort | typeof AFFORDABLE | null;

const affordable = { text: '我能兑换', sort: AFFORDABLE } as const;
const byPoints = { text: '积分价', sort: pointsSort.pointsUp, turned: pointsSort.pointsDown, isUpFirst: true } as const;
const byPrice = { text: '市场价', sort: pointsSort.priceUp, turned: pointsSort.priceDown, isUpFirst: true } as const;

/** What the mall's rows are narrowed down and sorted by. */
export const PointsCateSortBar = () => {
  const { cateList, cateId, pointsCouponListFlag, canExchange, sortType } = usePage(({ main }) => main);
  const { choosePointsCate, chooseCoupons, onChooseCanExchange, setPointsSort, setPriceSort } = useActions();
  const tabs = [{ key: ALL, label: '全部' }, { key: COUPONS, label: '优惠券' }, ...cateList.map((cate) => ({ key: cate.cateId!, label: cate.cateName }))];
  const choose = (key: string | number) => (key === COUPONS ? chooseCoupons() : choosePointsCate(key === ALL ? null : key));
  const current: Order = canExchange ? AFFORDABLE : sortFlagOf(sortType);
  return (
    <>
      <Tabs<string | number> tabs={tabs} selected={pointsCouponListFlag ? COUPONS : (cateId ?? ALL)} onSelect={choose} />
      <SortBar>
        <BarSort<Order> option={affordable} current={current} onPress={onChooseCanExchange} />
        <BarSort<Order> option={byPoints} current={current} onPress={setPointsSort} />
        <BarSort<Order> option={byPrice} current={current} onPress={setPriceSort} />
      </SortBar>
    </>
  );
};
