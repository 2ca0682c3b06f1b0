/*
 * Shows one lease from the record in the page's parameters; the record itself isn't fetched again,
 * so it is as old as the list that passed it on. LeaseDetail decides whether there is a record to
 * show, and LeaseFacts turns its fields into rows through the small helpers above it. The first
 * import is there for its effect alone and has to stay ahead of the others, since modules are
 * evaluated in the order of their imports.
 */
import '../../zokit/form/area/regions-first';

import { ScrollView } from 'react-native';

import { sameId } from '../../api/ids';
import type { PlanOrderVO } from '../../api/orders/projects';
import { leaseCosts } from '../../api/plans/rules';
import { theme } from '../../core/layout';
import { msg } from '../../core/msg';
import { useNewCustomer, useParams } from '../../core/page';
import { shopDate } from '../../core/shop-date';
import { addZero, formatMinute } from '../../core/util';
import { Card } from '../../zokit/basic/card';
import { Fact } from '../../zokit/basic/fact';
import { GoodsLine } from '../../zokit/biz/goods-line';
import { Price } from '../../zokit/biz/price';
import { FindArea } from '../../zokit/form/area/find-area';
import { useRegions } from '../../zokit/form/area/use-regions';
import { Notice } from '../../zokit/page/notice';
import { Page } from '../../zokit/page/page';

/**
 * Stands for a missing text, date or cost; missing volumes are shown as 0 instead.
 */
const NONE = '无';

const minute = (time?: string): string => (time ? formatMinute(time) : NONE);

/**
 * An amount of 0 counts as no cost and reads 无. The total below doesn't pass through here, so it
 * is printed as an amount even when it is 0.
 */
const costOf = (amount?: number | null): string => (amount ? `¥${addZero(amount)}` : NONE);

/** Begun days don't count. */
const daysOf = ({ actualStartDate, actualEndDate }: PlanOrderVO): string =>
  actualStartDate && actualEndDate ? `${shopDate(actualEndDate).diff(shopDate(actualStartDate), 'day')}天` : NONE;

/**
 * The plus binds before the `||`, so 无 appears only when region and address are both empty.
 * Without a `provinceId` the address stands alone.
 */
const placeOf = ({ provinceId, cityId, areaId, address = '' }: PlanOrderVO): string =>
  (provinceId ? FindArea.addressInfo(provinceId, cityId, areaId) : '') + address || NONE;

const LeaseFacts = ({ plan }: { plan: PlanOrderVO }) => {
  useRegions();
  // Only the first line of goods is shown. A plan without lines falls back to an empty object,
  // which gives the name 商品, the price ￥0 and the number 1.
  const { image, goodsInfoName, price, num, unit = '' } = plan.requireSkuItemList?.[0] ?? {};
  const { volumePrice, total } = leaseCosts(plan);
  // Decides on two rows: the type of vehicle and the planned volume are left out for other goods.
  const isVehicle = sameId(plan.leaseGoodsType, 0);
  return (
    <>
      <Card>
        <GoodsLine isSmall picture={image} name={goodsInfoName || '商品'} price={price ? <Price price={addZero(price)} /> : '￥0'} num={num || 1} unit={unit} />
      </Card>
      <Card style={{ paddingVertical: theme.space.sm }}>
        {isVehicle ? <Fact label="车辆类型">{plan.carType}</Fact> : null}
        <Fact label="租赁时间">{minute(plan.leaseDate)}</Fact>
        <Fact label="实际租赁时间">{minute(plan.actualStartDate)}</Fact>
        <Fact label="实际租赁时长">{daysOf(plan)}</Fact>
      </Card>
      <Card style={{ paddingVertical: theme.space.sm }}>
        <Fact label="台班费">{costOf(plan.shiftPrice)}</Fact>
        <Fact label="超时费">{costOf(plan.overTimePrice)}</Fact>
        <Fact label="商品方量费">{costOf(volumePrice)}</Fact>
        <Fact label="实际总计费用" isTotal>
          ¥{addZero(total)}
        </Fact>
      </Card>
      <Card style={{ paddingVertical: theme.space.sm }}>
        <Fact label="联系人">{plan.contactPerson || NONE}</Fact>
        <Fact label="联系电话">{plan.contactPhone || NONE}</Fact>
        {isVehicle ? <Fact label="计划方量">{plan.planVolume || 0}</Fact> : null}
        <Fact label="实际方量">{plan.actualVolume || 0}</Fact>
        <Fact label="工程名称">{plan.projectName || NONE}</Fact>
        <Fact label="工程地点">{placeOf(plan)}</Fact>
        <Fact label="施工单位">{plan.constructionUnit || NONE}</Fact>
        <Fact label="设备编号">{plan.deviceNo || NONE}</Fact>
        {plan.requireStatus === 'REJECTED' && plan.rejectReason ? <Fact label="驳回原因">{plan.rejectReason}</Fact> : null}
      </Card>
    </>
  );
};

/** A lease as the list had it. */
const LeaseDetail = () => {
  // `item` can vanish while the page is open: the call below clears it in the route's own
  // parameters, so a later redraw doesn't bring the old record back. Where `hadNone` is true,
  // nothing is emitted and the record stays.
  const { item } = useParams<'LeaseDetail'>();
  // The record of one customer is not the next one's.
  useNewCustomer((hadNone) => hadNone || msg.emit('router: setParams', { item: undefined }));
  // The test is for the id, so an empty record gets the notice just as a missing one does.
  return (
    <Page title="计划单详情">
      {item?.id ? (
        <ScrollView contentContainerStyle={{ paddingBottom: theme.space.md }}>
          <LeaseFacts plan={item} />
        </ScrollView>
      ) : (
        <Notice icon="receipt-outline" text="计划单不存在" />
      )}
    </Page>
  );
};
export default LeaseDetail;
