import { config } from '../../../../core/config';
import { msg } from '../../../../core/msg';
import { showRegisterModel } from '../../../../core/util';
import { StoreForbid } from '../../../../zokit/biz/store-forbidden';
import { Submit } from '../../../../zokit/basic/button';
import { Sample } from '../../sample';

const coupon = { couponType: 0, platformFlag: 1, scopeType: 0 };
const coupons = {
  title: '恭喜您获得新人礼包',
  desc: '优惠券已放入您的账户',
  couponList: [
    { ...coupon, couponId: 'a', totalCount: 1, denomination: 20, fullBuyType: 0, rangeDayType: 1, effectiveDays: 15 },
    { ...coupon, couponId: 'b', totalCount: 2, denomination: 200, fullBuyType: 1, fullBuyPrice: 10000, rangeDayType: 0, startTime: '2027-01-01', endTime: '2027-03-31' },
  ],
};

const { origin } = new URL(config.BFF_HOST);
const upgrade = (forceUpdateFlag: number) =>
  msg.emit('upgrade-modal:visible', {
    modalVisible: true,
    upgradeInfo: { latestVersion: '3.7.0', forceUpdateFlag, androidAddress: origin, appAddress: origin },
    upgradeDesc: '1. 搜索更快<br/>2. 订单可按项目筛选<br/>3. 修复 <b>已知</b> 问题',
  });

const openers: readonly (readonly [string, () => void])[] = [
  ['店铺关闭', () => msg.emit('store-close:visible', true)],
  ['店铺禁用', () => msg.emit('store-forbid:visible', { visible: true, reason: '发布违规推广信息' })],
  ['新版本', () => upgrade(0)],
  ['强制更新', () => upgrade(1)],
  ['注册送券', () => showRegisterModel(coupons, true)],
  ['店铺送券', () => showRegisterModel({ ...coupons, title: '店铺专享券' })],
];

/** The root has the other dialogs. */
export const Dialogs = () => (
  <Sample title="Dialogs opened by events" row>
    {openers.map(([label, open]) => (
      <Submit key={label} text={label} onClick={open} />
    ))}
    <StoreForbid />
  </Sample>
);
