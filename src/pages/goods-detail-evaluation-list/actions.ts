import type { Id } from '../../../api/client';
import { customerGoodsEvaluatePraiseController, goodsEvaluateController } from '../../../api/evaluations/operations';
import type { GoodsEvaluateImageVO, GoodsEvaluateVO } from '../../../api/evaluations/records';
import { isLoginOrNotOpen } from '../../../core/login-state';
import { msg, tip } from '../../../core/msg';
import { tipped } from '../../../core/page';
import { part, reducerPage } from '../../../core/reducer-page';
import { VAS, type IepSetting } from '../../../core/vas';
import { optional } from '../../../core/visit';

export type Praise = Pick<GoodsEvaluateVO, 'isPraise' | 'goodNum'>;

interface EvaluationListState {
  readonly goodsId: Id;
  /** What has become of the praises that were given or taken back since the rows came, by `evaluateId`. */
  readonly praises: Readonly<Record<string, Praise | undefined>>;
  /** Long texts that are shown whole, by `evaluateId`. */
  readonly visibleMap: Readonly<Record<string, boolean | undefined>>;
  /** Pictures of one evaluation, seen one at a time. */
  readonly bigImgList: readonly GoodsEvaluateImageVO[];
  readonly bigImgIndex: number;
  /** Null where the shop has no enterprise customers. */
  readonly iepInfo: IepSetting | null;
}

const initial: EvaluationListState = { goodsId: '', praises: {}, visibleMap: {}, bigImgList: [], bigImgIndex: 0, iepInfo: null };

export const { page, usePage, useActions } = reducerPage('GoodsDetailEvaluationList', {
  main: part(initial, {
    changeText({ visibleMap }, evaluateId: string) {
      visibleMap[evaluateId] = !visibleMap[evaluateId];
    },
    setPraise({ praises }, { evaluateId, ...praise }: Praise & { evaluateId: string }) {
      praises[evaluateId] = praise;
    },
    forgetPraises(state) {
      state.praises = {};
    },
    showBigImg(state, { pictures, index }: { pictures: readonly GoodsEvaluateImageVO[]; index: number }) {
      state.bigImgList = [...pictures];
      state.bigImgIndex = index;
    },
  }),
}).actions((run) => ({
  ...run,

  open(goods: Id = ''): void {
    run.set({ main: { goodsId: goods } });
    run.wait(VAS.fetchIepInfo()).then(({ isIepAuth, iepInfo }) => isIepAuth && run.set({ main: { iepInfo } }), tipped);
  },

  /** Praises an evaluation, or takes the praise back. */
  async giveLike({ evaluateId, goodNum = 0 }: GoodsEvaluateVO): Promise<void> {
    if (!isLoginOrNotOpen()) return msg.emit('loginModal:toggleVisible');
    const answer = await run.send(customerGoodsEvaluatePraiseController.add.ask({ goodsEvaluateId: evaluateId }));
    if (!answer) return;
    const isPraise = answer.context?.customerGoodsEvaluatePraiseVO ? 1 : 0;
    tip(isPraise ? '点赞成功!' : '已取消点赞!');
    // Others have praised it meanwhile.
    const fresh = await run.read(goodsEvaluateController.getCustomerGoodsEvaluate.ask({ evaluateId }), optional);
    run.setPraise({ evaluateId, isPraise, goodNum: fresh?.goodNum ?? goodNum + (isPraise ? 1 : -1) });
  },
}));
