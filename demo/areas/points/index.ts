/*
 * Answers what a customer asks about points: the rules, what expires soon, the page of movements
 * and the reward for sharing. Balances and movements come from the customer's ledger, and the
 * reward is written there too. Two states are kept here: a count of rewarded shares for each
 * customer, and a switch for each shop. The operator flips the switch at the desk, and clients see
 * it as the status of the rules.
 */
import dayjs from 'dayjs';

import type { PageRequest } from '../../../api/page';
import type { CustomerPointsDetailPageResponse, CustomerPointsExpireResponse, SystemPointsConfigQueryResponse } from '../../../api/points/records';
import type { Customer } from '../../customers';
import { anyone, buyer, page, type Area, type Paths } from '../../route';
import type { Shop } from '../../shop';
import { State } from '../../state';
import { points, pointsFor, pointsRules } from './ledger';

const PER_SHARE = 5;
const SHARES_PER_DAY = 5;

/** Shares that brought points on their latest day. */
const shares = new State((_: Customer) => ({ day: '', times: 0 }));

/** The operator can do without points. */
const isOpen = new State((_: Shop) => ({ value: true }));
export const hasPoints = (shop: Shop): boolean => isOpen.of(shop).value;

/**
 * The text repeats figures from the code by hand: 5 points for a share and 5 shares a day, from
 * the constants above, and the 50% and the 100 points of pointsRules. Change them together.
 */
const remark = `<p>积分可以在下单时抵扣货款，也可以在积分商城兑换商品和优惠券。</p>
<h4>如何获得</h4>
<ul><li>每完成一笔订单，按实付金额每100元获得1积分</li><li>每日签到获得5积分</li><li>分享商品获得5积分，每天最多5次</li><li>完善基本信息、绑定微信、关注店铺等也可以获得</li></ul>
<h4>如何使用</h4>
<ul><li>100积分抵扣1元，积分超过100时可以使用</li><li>每笔订单最多抵扣商品金额的50%，不含运费</li><li>用积分兑换或抵扣时需要输入支付密码</li></ul>
<h4>有效期</h4>
<p>积分自获得之日起一年内有效，先获得的先使用，过期自动扣除。即将过期时会在“我的积分”里提醒您。</p>
<h4>退货</h4>
<p>退货时，抵扣的积分按比例退还；订单取消后全部退还。已过期的积分不再退还。</p>`;

const paths: Paths = {
  'GET /pointsConfig': anyone(({ shop }): SystemPointsConfigQueryResponse => ({ ...pointsRules, status: hasPoints(shop) ? 1 : 0, remark })),
  'GET /customer/points/expire': buyer(({ customer }): CustomerPointsExpireResponse => {
    // Undefined when nothing expires soon; the answer then has status 0, 0 points and no date.
    const { expiring } = points.of(customer);
    return {
      customerId: customer.customerId,
      pointsExpireStatus: expiring ? 1 : 0,
      willExpirePoints: expiring?.points ?? 0,
      pointsExpireDate: expiring && dayjs(expiring.at).format('YYYY-MM-DD'),
    };
  }),
  'POST /customer/points/page': buyer<PageRequest>(({ customer, body }): CustomerPointsDetailPageResponse => ({
    customerPointsDetailVOPage: page(points.of(customer).records(), body),
  })),
  'POST /customer/points/share': buyer(({ customer }) => {
    const today = new Date().toDateString();
    const { day, times } = shares.of(customer);
    // A sixth share on one day is no error: the call succeeds and adds no points.
    if (day === today && times >= SHARES_PER_DAY) return;
    // A count from another day is ignored and starts again at 1, so nothing has to reset it at
    // midnight.
    shares.set(customer, { day: today, times: day === today ? times + 1 : 1 });
    points.of(customer).add(pointsFor.shareGoods, PER_SHARE);
  }),
};

export default {
  paths,
  desk: {
    title: 'Points',
    show: (shop, { toggle }) => toggle('The shop gives points', hasPoints(shop), 'flip'),
    actions: { flip: (shop) => isOpen.set(shop, { value: !hasPoints(shop) }) },
  },
} satisfies Area;
