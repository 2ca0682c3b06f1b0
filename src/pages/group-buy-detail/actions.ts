import type { Id } from '../../../api/client';
import { grouponGroupStatus, type GrouponDetails, type GrouponGoodsViewByIdResponse } from '../../../api/goods/detail';
import { goodsBaseController } from '../../../api/goods/operations';
import type { Goods, GoodsInfo } from '../../../api/goods/records';
import { isOffShelf } from '../../../api/goods/rules';
import { grouponBaseController } from '../../../api/groupon/operations';
import type { GrouponActivityVO, GrouponInstanceWithCustomerInfoVO } from '../../../api/groupon/records';
import { grouponDetailsOf } from '../../../api/groupon/rules';
import { sameId } from '../../../api/ids';
import { config } from '../../../core/config';
import { globals } from '../../../core/globals';
import { latest } from '../../../core/latest';
import { isLogin } from '../../../core/login-state';
import { msg, tip } from '../../../core/msg';
import { goTo, replaceWith } from '../../../core/pages';
import { part, reducerPage } from '../../../core/reducer-page';
import { optional } from '../../../core/visit';
import type { ChooseInput } from '../../../zokit/goods-choose/records';
import { showGoods } from '../../../zokit/goods-detail/shown-goods';

interface ActivityState {
  readonly grouponNo: string;
  readonly activityInfo: GrouponActivityVO | null;
  /** What the buyer may do: see `grouponGroupStatus`. */
  readonly grouponDetailOptStatus: number | undefined;
}

interface GoodsState {
  readonly goods: Partial<Goods>;
  /** The SKU that the group buys. */
  readonly goodsInfo: Partial<GoodsInfo>;
  /** For the chooser. */
  readonly spuContext: ChooseInput;
  /** The group that the chooser joins; without one it opens a new group. */
  readonly targetGroupNo: string;
  readonly specModal: boolean;
  readonly waitGroupModal: boolean;
  readonly joinPeopleModal: boolean;
  readonly groupShareModal: boolean;
}

interface OtherGroupState {
  /** Groups that can be joined in place of this one. */
  readonly grouponInstanceList: readonly GrouponInstanceWithCustomerInfoVO[];
  /** Members, the leader first. */
  readonly customerVOList: NonNullable<GrouponDetails['customerVOList']>;
}

const activity: ActivityState = { grouponNo: '', activityInfo: null, grouponDetailOptStatus: undefined };
const goods: GoodsState = {
  goods: {},
  goodsInfo: {},
  spuContext: {},
  targetGroupNo: '',
  specModal: false,
  waitGroupModal: false,
  joinPeopleModal: false,
  groupShareModal: false,
};
const otherGroup: OtherGroupState = { grouponInstanceList: [], customerVOList: [] };

const { SUCCESS_CODE } = config;

/** Refusals that mean: the buyer is in it already. */
const isMember = new Set(['K-050402', 'K-050403']);
/** Refusals that mean: the group is no longer as it is shown. */
const isOutdated = new Set(['K-050401', 'K-050404']);

export const { page, usePage, useActions, useOpening } = reducerPage('GroupBuyDetail', {
  activity: part(activity),
  goods: part(goods, {
    openSpecModal(state, targetGroupNo: string) {
      Object.assign(state, { specModal: true, targetGroupNo, waitGroupModal: false });
    },
  }),
  otherGroup: part(otherGroup),
}).actions((run, state) => {
  /** Presses that lead to the chooser: the last one says which group it is for. */
  const presses = latest();

  /** Answers false when there is no group in the answer. A group whose goods is gone takes the page along. */
  function show(grouponNo: Id, detail: GrouponGoodsViewByIdResponse | null): boolean | Promise<never> {
    const grouponDetails = detail && grouponDetailsOf(detail);
    if (!detail?.goods || !grouponDetails) return false;
    const { goodInfoId, grouponActivity = null, grouponDetailOptStatus, customerVOList = [] } = grouponDetails;
    const isThere = detail.goodsInfos?.some(({ goodsInfoId }) => sameId(goodsInfoId, goodInfoId));
    const shown = isThere ? showGoods(detail, goodInfoId) : null;
    if (!shown) return run.makeWay(() => replaceWith('GoodsEmpty'));
    // An open chooser lapses with the state that it was opened for. Until then other data would wipe what was chosen there.
    const staysOpen = state().goods.specModal && grouponDetailOptStatus === state().activity.grouponDetailOptStatus;
    run.set({
      activity: { grouponNo: String(grouponNo), activityInfo: grouponActivity, grouponDetailOptStatus },
      goods: staysOpen ? undefined : { goods: shown.goods, goodsInfo: shown.goodsInfo, spuContext: shown.spuContext, specModal: false },
      otherGroup: { grouponInstanceList: detail.grouponInstanceList ?? [], customerVOList },
    });
    return true;
  }

  const askForGroup = goodsBaseController.grouponDetailByGrouponNo.ask;

  /** Brings the group up to date where it stands. */
  async function renew(): Promise<void> {
    const { grouponNo } = state().activity;
    if (grouponNo) await show(grouponNo, await run.read(askForGroup(grouponNo), optional));
  }

  /** Joins the group, or opens one like it where it is full. */
  async function immediateJoin(isLast: () => boolean): Promise<void> {
    const { activity: { grouponNo, grouponDetailOptStatus }, goods: { goodsInfo } } = state();
    const openGroupon = grouponDetailOptStatus === grouponGroupStatus.full;
    const wanted = { customerId: globals.customerId, grouponNo: openGroupon ? null : grouponNo, goodsInfoId: goodsInfo.goodsInfoId!, openGroupon };
    const answer = await run.ask(grouponBaseController.vaildateGrouponStatusForOpenOrJoin.ask(wanted), { codes: 'all' });
    if (!answer || !isLast()) return;
    if (answer.code === SUCCESS_CODE) return run.ifOnTop(() => run.openSpecModal(openGroupon ? '' : grouponNo));
    tip(isMember.has(answer.code) ? '已参与该团!' : answer.message);
    if (isOutdated.has(answer.code)) await renew();
  }

  return {
    openSpecModal(targetGroupNo: string): void {
      presses();
      run.openSpecModal(targetGroupNo);
    },
    renew,

    async load(grouponNo: Id): Promise<boolean> {
      return show(grouponNo, await run.read(askForGroup(grouponNo)));
    },

    /** The page's main button. */
    async doGroup(): Promise<void> {
      const isLast = presses();
      const { grouponNo, grouponDetailOptStatus } = state().activity;
      switch (grouponDetailOptStatus) {
        case grouponGroupStatus.join:
        case grouponGroupStatus.full:
          if (await isLogin()) return immediateJoin(isLast);
          return msg.emit('loginModal:toggleVisible', { callBack: () => goTo('GroupBuyDetail', { grouponNo }) });
        case grouponGroupStatus.joined:
          return run.commonChange('goods.groupShareModal', true);
        case grouponGroupStatus.ended:
        case grouponGroupStatus.succeeded:
          return goTo('GrouponCenter');
      }
    },

    toggleSpecModal: (isOpen: boolean) => run.commonChange('goods.specModal', isOpen),
    toggleWaitGroupModal: (isOpen: boolean) => run.commonChange('goods.waitGroupModal', isOpen),
    toggleJoinPeopleModal: (isOpen: boolean) => run.commonChange('goods.joinPeopleModal', isOpen),
    toggleGroupShareModal: (isOpen: boolean) => run.commonChange('goods.groupShareModal', isOpen),
  };
});

/** Whether no SKU of the goods is for sale any more: then nobody can join or open a group. */
export const useIsGone = (): boolean => usePage(({ goods: { spuContext } }) => !!spuContext.goodsInfos?.every(isOffShelf));
