import type { TradeVO } from '../../api/orders/records';
import { OrderWrapper } from './order-wrapper';

type Shown = ReturnType<typeof OrderWrapper>;

const read = (order: Parameters<typeof OrderWrapper>[0]) =>
  Object.fromEntries(Object.entries(OrderWrapper(order)).map(([name, accessor]) => [name, accessor()])) as {
    [K in keyof Shown]: ReturnType<Shown[K]>;
  };

const parts = [
  'tradeState', 'tradePrice', 'tradeItems', 'gifts', 'supplier', 'consignee', 'invoice', 'payInfo', 'buyerRemark',
  'sellerRemark', 'encloses', 'commission', 'platform', 'classify',
] as const;
const everyPart = (value: unknown) => Object.fromEntries(parts.map((part) => [part, value])) as unknown as Partial<TradeVO>;

test.each([
  ['no record', undefined],
  ['an empty record', {}],
  ['a record of nulls', everyPart(null)],
  ['records without fields', { ...everyPart(undefined), tradeState: {}, tradePrice: {}, invoice: {}, payInfo: {}, consignee: {} }],
])('every value can be read of %s', (_, order) => {
  expect(read(order)).toMatchObject({
    orderState: '',
    orderPayState: '',
    orderInvoice: '',
    createTime: '',
    isPayed: true,
    isVoidTrade: false,
    obsoleteReason: '-',
    buyerAddress: '',
    buyerRemark: '无',
    encloses: [],
    tradeItems: [],
    totalNum: 0,
    totalPrice: '0.00',
    reductionPrice: '0.00',
    couponPrice: 0,
    pointsPrice: 0,
    commission: 0,
  });
});

test('a whole order', () => {
  const order: Partial<TradeVO> = {
    id: 'O1',
    tradeState: { flowState: 'AUDIT', payState: 'NOT_PAID', deliverStatus: 'PART_SHIPPED', createTime: '2027-01-01T08:30:00' },
    tradePrice: {
      totalPrice: 99.995,
      special: 1,
      privilegePrice: 80,
      goodsPrice: 100,
      couponPrice: 12.5,
      discountsPriceDetails: [{ marketingType: '0', discounts: 5 }, { marketingType: 0, discounts: 7 }],
    },
    tradeItems: [{ skuId: 'a', num: 2 }, { skuId: 'b', num: 3 }],
    invoice: { type: 0 },
    encloses: 'a.png,,b.png',
  };
  expect(read(order)).toMatchObject({
    orderNo: 'O1',
    orderState: '待支付',
    orderPayState: '未付款',
    orderDeliveryState: '部分发货',
    orderInvoice: '普通发票',
    createTime: '2027-01-01 08:30:00',
    isPayed: false,
    goodsPrice: '80.00',
    reductionPrice: '5.00',
    discountPrice: '0.00',
    couponPrice: '12.50',
    totalNum: 5,
    encloses: [{ image: 'a.png' }, { image: '' }, { image: 'b.png' }],
  });
});
