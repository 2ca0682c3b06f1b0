type StateTexts = Readonly<Record<string, string | undefined>>;

const returnGoodsState: StateTexts = {
  INIT: '待审核',
  AUDIT: '待填写物流信息',
  DELIVERED: '待商家收货',
  RECEIVED: '待退款',
  COMPLETED: '已完成',
  REJECT_RECEIVE: '拒绝收货',
  REJECT_REFUND: '拒绝退款',
  VOID: '已作废',
  REFUND_FAILED: '待退款',
};

const returnMoneyState: StateTexts = {
  INIT: '待审核',
  AUDIT: '待退款',
  COMPLETED: '已完成',
  REJECT_REFUND: '拒绝退款',
  VOID: '已作废',
  REFUND_FAILED: '待退款',
};

const flowState: StateTexts = {
  INIT: '待审核',
  REMEDY: '修改订单',
  REFUND: '退款',
  AUDIT: '待发货',
  DELIVERED_PART: '待发货',
  DELIVERED: '待收货',
  CONFIRMED: '已收货',
  COMPLETED: '已完成',
  VOID: '已作废',
  REFUND_FAILED: '待退款',
};

const marketingType: Readonly<Record<number, string | undefined>> = { 0: '减', 1: '折', 2: '赠' };

export const Const = {
  DATE_FORMAT: 'YYYY-MM-DD',
  MINUTE_FORMAT: 'YYYY-MM-DD HH:mm',
  SECONDS_FORMAT: 'YYYY-MM-DD HH:mm:ss',
  /** Most kinds of goods on a visitor's purchase list. */
  PURCHASE_MAX_SIZE: 50,
  /** Yuan, for one withdrawal and for a day's. */
  MAX_DRAW_CASH: 10000,
  MIN_DRAW_CASH: 1,
  returnGoodsState,
  returnMoneyState,
  flowState,
  /** Short word of a promotion, shown after "满". */
  marketingType,
  /** Points per yuan. */
  pointRatio: 100,
  customerLabel: { IEPCustomer: 'enterprise-customer' },
  GOODS_DETAIL_TYPE: { FLASHGOODS: 0 },
} as const;
