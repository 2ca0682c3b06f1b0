import type { Id } from '../../../api/client';
import type { CouponInfoVO } from '../../../api/coupons/records';
import { customerBaseController } from '../../../api/customers/operations';
import type { CustomerCenterResponse } from '../../../api/customers/records';
import type { FlashSaleCateVO } from '../../../api/marketing/records';
import { tradeBaseController } from '../../../api/orders/operations';
import { pointsMallController } from '../../../api/points/operations';
import type { PointsCouponVO, PointsGoodsVO } from '../../../api/points/records';
import { config } from '../../../core/config';
import { globals } from '../../../core/globals';
import { latest } from '../../../core/latest';
import { isLoginOrNotOpen } from '../../../core/login-state';
import { msg, tip } from '../../../core/msg';
import { isDone, once } from '../../../core/once';
import { part, reducerPage } from '../../../core/reducer-page';
import { type AskOptions, optional } from '../../../core/visit';
import { onceFunc } from '../../../core/util';
import { canPayByPassword } from '../../../zokit/biz/pay-password';
import { CHANGED } from '../../../zokit/checkout/commit-request';
import { MissingParts } from '../../../zokit/page/missing-parts';
import { nextSort, unsorted, type MallSort, type SortType } from './list';

/** How many of a coupon are left, as known since the list was loaded. */
type LatestCoupon = Pick<PointsCouponVO, 'pointsCouponId' | 'exchangeCount' | 'sellOutFlag'>;

interface PointsMallState {
  /** Nobody's until it is there. */
  readonly customerInfo: Partial<CustomerCenterResponse> | null;
  readonly hasCustomerFailed: boolean;
  /** Null until they are known. */
  readonly hotExchange: readonly PointsGoodsVO[] | null;
  readonly cateList: readonly FlashSaleCateVO[];
  readonly cateId: Id | null;
  readonly pointsCouponListFlag: boolean;
  readonly canExchange: boolean;
  readonly sortType: MallSort;
  /** The coupon that is being exchanged. */
  readonly pointsCoupon: PointsCouponVO | null;
  readonly latestPointsCouponInfoList: readonly LatestCoupon[];
  /** The dialog that shows the coupon with its price, and the one that asks for the password. */
  readonly visible: boolean;
  readonly pwdModalVisible: boolean;
}

const initial: PointsMallState = {
  customerInfo: null,
  hasCustomerFailed: false,
  hotExchange: null,
  cateList: [],
  cateId: null,
  pointsCouponListFlag: false,
  canExchange: false,
  sortType: unsorted,
  pointsCoupon: null,
  latestPointsCouponInfoList: [],
  visible: false,
  pwdModalVisible: false,
};

const MOST_HOT = 10;

/** By what an exchanged coupon is known: its record doesn't name the offer. */
const worthOf = ({ denomination, fullBuyPrice }: Partial<CouponInfoVO> = {}): string => `${Number(denomination)} from ${Number(fullBuyPrice ?? 0)}`;

const newestExchanges = { orderType: 'POINTS_ORDER', pageNum: 0, pageSize: 10 } as const;

export const { page, usePage, useActions } = reducerPage('PointsMall', {
  main: part(initial, {
    setSort(state, type: SortType) {
      state.canExchange = false;
      state.sortType = nextSort(state.sortType, type);
    },
    setLatest(state, { pointsCouponId, exchangeCount, sellOutFlag }: PointsCouponVO) {
      const others = state.latestPointsCouponInfoList.filter((one) => one.pointsCouponId !== pointsCouponId);
      state.latestPointsCouponInfoList = [...others, { pointsCouponId, exchangeCount, sellOutFlag }];
    },
  }),
}).actions((run, state) => {
  const missing = new MissingParts();
  let renewRows: () => unknown = () => undefined;
  /** On coupons. */
  const presses = latest();
  const exchange = once(run, {
    list: async (ask) => {
      const answer = await ask(() => tradeBaseController.pageByPoint.ask(newestExchanges));
      return answer && (answer.context?.content ?? []);
    },
    isIt: ({ tradeCouponItem }, { worth }: { pointsCouponId: Id; worth: string }) => !!tradeCouponItem && worthOf(tradeCouponItem.couponInfoVO) === worth,
    idOf: ({ id }) => id,
  });

  /** Asked for also when the rows are renewed, which no press has asked for. */
  const loadCustomerAgain = () => loadCustomer(optional);
  async function loadCustomer(options?: AskOptions): Promise<void> {
    const { token, customerId } = globals;
    if (!token) return run.set({ main: { customerInfo: null, hasCustomerFailed: false } });
    const found = await run.read(customerBaseController.findCustomerCenterInfo.ask(), options);
    run.set({ main: found ? { customerInfo: { ...found, customerId }, hasCustomerFailed: false } : { hasCustomerFailed: true } });
    missing.tell(loadCustomerAgain, !found);
  }

  /** The customer's points, and what is missing. */
  async function renewParts(options?: AskOptions): Promise<void> {
    missing.tell(loadCustomerAgain, false);
    await Promise.all([loadCustomer(options), missing.ask()]);
  }

  async function loadHotExchange(): Promise<void> {
    const hot = await run.read(pointsMallController.hotExchange.ask({ pageSize: MOST_HOT }), optional);
    run.set({ main: { hotExchange: hot?.pointsGoodsVOPage?.content ?? [] } });
    missing.tell(loadHotExchange, !hot);
  }

  async function loadCates(): Promise<void> {
    const cates = await run.read(pointsMallController.getCateList.ask(), optional);
    if (cates) run.set({ main: { cateList: cates.pointsGoodsCateVOList ?? [] } });
    missing.tell(loadCates, !cates);
  }

  /** After an exchange. The answer knows less of the customer than the page does. */
  async function initCustomerInfo(): Promise<void> {
    const { customerId } = globals;
    const fresh = await run.read(pointsMallController.findCustomerInfo.ask(), optional);
    if (fresh) run.set({ main: { customerInfo: { ...state().main.customerInfo, ...fresh, customerId } } });
  }

  async function getCoupon(pointsCouponId: number): Promise<void> {
    const answer = await run.read(pointsMallController.getById.ask(pointsCouponId), optional);
    if (answer?.pointsCouponVO) run.setLatest(answer.pointsCouponVO);
  }

  /** The shop takes what the coupon costs by now: a price that has changed is shown first. */
  async function isAsSeen(seen: PointsCouponVO): Promise<boolean> {
    const answer = await run.ask(pointsMallController.getById.ask(seen.pointsCouponId), { codes: 'all' });
    if (!answer) return false;
    const fresh = answer.code === config.SUCCESS_CODE ? answer.context?.pointsCouponVO : undefined;
    // What can't be exchanged any more is refused with a word of its own.
    if (fresh?.points === undefined || fresh.points === seen.points) return true;
    run.set({ main: { pointsCoupon: { ...seen, ...fresh }, visible: true, pwdModalVisible: false } });
    tip(CHANGED);
    return false;
  }

  function onChooseCanExchange(): void {
    if (!isLoginOrNotOpen()) return msg.emit('loginModal:toggleVisible', { callBack: onChooseCanExchange });
    void loadCustomer(optional);
    run.set({ main: { canExchange: true, sortType: unsorted } });
  }

  /** Begins the exchange of a coupon. */
  async function isPayPwdValid(pointsCoupon: PointsCouponVO): Promise<void> {
    if (!isLoginOrNotOpen()) return msg.emit('loginModal:toggleVisible', { callBack: () => void isPayPwdValid(pointsCoupon) });
    const isLast = presses();
    // The row may be older than the price that is asked for.
    const reading = run.read(pointsMallController.getById.ask(pointsCoupon.pointsCouponId), optional);
    if (!(await canPayByPassword(run))) return;
    const fresh = (await reading)?.pointsCouponVO;
    if (!isLast()) return;
    run.ifOnTop(() => run.set({ main: { pointsCoupon: { ...pointsCoupon, ...fresh }, visible: true } }));
  }

  return {
    /** Pressed for: who waits for it is told why it does not come. */
    loadMissing: () => renewParts(),
    onChooseCanExchange,
    isPayPwdValid,

    load(): void {
      void loadCustomer();
      void loadHotExchange();
      void loadCates();
    },

    /** On the way back from another page. */
    refresh: () => void renewParts(optional),

    keepRenewal(_: unknown, renew: () => unknown): void {
      renewRows = renew;
    },

    /** Null for the goods of all categories. */
    choosePointsCate(cateId: Id | null): void {
      run.set({ main: { cateId, pointsCouponListFlag: false } });
    },

    chooseCoupons(): void {
      run.set({ main: { cateId: null, pointsCouponListFlag: true } });
    },

    // Not so soon that a slip of the finger turns the order again.
    setPointsSort: onceFunc(() => run.setSort('points'), 500),
    setPriceSort: onceFunc(() => run.setSort('price'), 2000),

    setVisible(visible: boolean): void {
      run.set({ main: { visible } });
    },

    /** They will know better than what is known until now. */
    rowsAsked(): () => void {
      const known = state().main.latestPointsCouponInfoList;
      return () => {
        if (known.length) run.set({ main: { latestPointsCouponInfoList: state().main.latestPointsCouponInfoList.filter((one) => !known.includes(one)) } });
      };
    },

    /** Since the rows have come, the rest of the page may come too. */
    loadWithRows: () => void missing.ask(),

    setPwdModalVisible(pwdModalVisible: boolean): void {
      run.set({ main: { visible: false, pwdModalVisible } });
    },

    /** With the right password. Everything that has changed by it follows in the background. */
    async exchangeCoupon(): Promise<void> {
      const { pointsCoupon } = state().main;
      if (!pointsCoupon?.pointsCouponId) {
        run.set({ main: { pwdModalVisible: false } });
        return tip('积分优惠券不存在，请重新兑换');
      }
      if (!(await isAsSeen(pointsCoupon))) return;
      const { pointsCouponId, couponInfoVO } = pointsCoupon;
      const sent = await exchange({ pointsCouponId, worth: worthOf(couponInfoVO) }, () => pointsMallController.fetchPointsCoupon.ask(pointsCouponId));
      // The next press will know more.
      if (sent.outcome === 'lost') return;
      run.set({ main: { pwdModalVisible: false } });
      if (sent.outcome === 'barred') return;
      if (isDone(sent)) tip('兑换成功');
      void getCoupon(pointsCouponId);
      void initCustomerInfo();
      // What the points are enough for has changed.
      if (state().main.canExchange) renewRows();
    },
  };
});
