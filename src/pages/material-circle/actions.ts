import { distributionController, distributionGoodsMatterController } from '../../../api/distribution/operations';
import { matterType, type MatterType } from '../../../api/distribution/performance';
import type { DistributionCustomerVO } from '../../../api/distribution/records';
import type { GoodsInfo } from '../../../api/goods/records';
import { part, reducerPage } from '../../../core/reducer-page';
import { initialSharing, materialSharing, type SharingState } from '../../../zokit/materials/sharing';

interface MaterialCircleState extends SharingState {
  /** The tab shown. */
  readonly matterType: MatterType;
  /** Null for whoever doesn't sell for the shop. */
  readonly customer: DistributionCustomerVO | null;
  /** The SKU that is shared. */
  readonly checkedSku: GoodsInfo | null;
  readonly goodsShareVisible: boolean;
  /** How many goods have been shared: each time the choices are those of the first. */
  readonly shareNum: number;
}

const initial: MaterialCircleState = {
  ...initialSharing,
  matterType: matterType.goods,
  customer: null,
  checkedSku: null,
  goodsShareVisible: false,
  shareNum: 0,
};

const circle = reducerPage('MaterialCircle', {
  main: part(initial, {
    changeTab(state, type: MatterType) {
      state.matterType = type;
    },
    startShare(state, checkedSku: GoodsInfo) {
      Object.assign(state, { checkedSku, goodsShareVisible: true, shareNum: state.shareNum + 1 });
    },
    closeGoodsShare(state) {
      state.goodsShareVisible = false;
    },
  }),
});

export const { page, usePage, useActions } = circle.actions((run, state) => ({
  ...run,
  sharing: materialSharing({
    wait: run.wait,
    send: run.send,
    ifOnTop: run.ifOnTop,
    state: () => state().main,
    set: (fields) => run.init({ main: fields }),
    countShare: (id) => distributionGoodsMatterController.deleteList.ask({ id }),
    chooseForFriend: '请选择要分享的图片',
  }),
  /** The materials do without it: only what there is to earn by them needs a distributor. */
  async load(): Promise<void> {
    const found = await run.read(distributionController.queryDistributorInfoByCustomerId.ask(), { isOptional: true });
    run.init({ main: { customer: found?.distributionCustomerVO ?? null } });
  },
}));
