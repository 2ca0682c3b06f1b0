import { useState } from 'react';
import { Text, View } from 'react-native';

import { config } from '../../../../core/config';
import { theme } from '../../../../core/layout';
import { GiftList, SkuList, type SkuLine } from '../../../../zokit/biz/order-goods';
import { OrderWrapper } from '../../../../zokit/biz/order-wrapper';
import { RadioLogistics } from '../../../../zokit/biz/radio-logistics';
import { Sample } from '../../sample';

const picture = (name: string) => `${new URL(config.BFF_HOST).origin}/pic/${name}.png`;

const skus: readonly SkuLine[] = [
  {
    id: 'a',
    img: picture('cement-3'),
    name: 'P·O 42.5 普通硅酸盐水泥 袋装 抗压强度高 适合梁板柱浇筑',
    spec: '50kg',
    num: 200,
    unit: '袋',
    isAccountStatus: 0,
    distributionGoodsAudit: 2,
    distributionCommission: 12.5,
  },
  { id: 'b', img: picture('rebar-1'), name: 'HRB400E 抗震螺纹钢', num: 12 },
];

const gifts = [{ pic: picture('paint-2'), skuName: '外墙乳胶漆 试用装', specDetails: '1L', num: 2, itemNum: 1, unit: '桶' }];

const order = OrderWrapper({
  id: 'O202701010001',
  tradeState: { flowState: 'AUDIT', payState: 'NOT_PAID', createTime: '2027-01-01T08:30:00' },
  tradePrice: { totalPrice: 3580.5, couponPrice: 50 },
  consignee: { name: '周建国', phone: '13800000001', detailAddress: '江苏省苏州市姑苏区人民路120号' },
});

const facts = [
  ['订单号', order.orderNo()],
  ['状态', `${order.orderState()} ${order.orderPayState()}`],
  ['下单时间', order.createTime()],
  ['收货人', `${order.buyerName()} ${order.buyerPhone()}`],
  ['合计', `¥${order.totalPrice()}，优惠券 ¥${order.couponPrice()}，积分 ${order.pointsPrice()}`],
  ['备注', order.buyerRemark()],
] as const;

const ways: readonly { logisticsType: string }[] = [{ logisticsType: '0' }, { logisticsType: '1' }];

export const Orders = () => {
  const [way, setWay] = useState<string | number>(0);
  return (
    <>
      <Sample title="OrderWrapper">
        {facts.map(([name, value]) => (
          <Text key={name} style={{ fontSize: theme.font.md, color: theme.color.text }}>
            {name}：{value}
          </Text>
        ))}
      </Sample>
      <Sample title="SkuList with a distributor's rebate, GiftList, GiftList of a shipment" wide>
        <SkuList skus={skus} rebate />
        <GiftList gifts={gifts} />
        <GiftList gifts={gifts} shipMode />
      </Sample>
      <Sample title="RadioLogistics">
        <View>
          <RadioLogistics data={ways} checked={way} onCheck={setWay} isSelectDelivery />
        </View>
      </Sample>
    </>
  );
};
