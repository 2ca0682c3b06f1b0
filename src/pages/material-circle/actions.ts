/*
 * Holds the state of the material page and its actions: the tab, the goods being shared and what
 * the shared materials module keeps. The fields of SharingState lie in the same main slice as the
 * page's own, so materialSharing reads and writes there through the callbacks it is given.
 */
import { distributionGoodsMatterController } from '../../../api/distribution/operations';
import { matterType, type MatterType } from '../../../api/distribution/performance';
import type { GoodsInfo } from '../../../api/goods/records';
import { part, reducerPage } from '../../../core/reducer-page';
import { initialSharing, materialSharing, type SharingState } from '../../../zokit/materials/sharing';

interface MaterialCircleState extends SharingState {
  /** The tab shown. */
  readonly matterType: MatterType;
  /** The SKU that is shared. */
  readonly checkedSku: GoodsInfo | null;
  readonly goodsShareVisible: boolean;
  /** How many goods have been shared: each time the choices are those of the first. */
  readonly shareNum: number;
}

const initial: MaterialCircleState = {
  ...initialSharing,
  matterType: matterType.goods,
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
      // Counts up even for the same goods, 0 to 1 to 2. The page uses the number as the key of its
      // sharing dialog.
      Object.assign(state, { checkedSku, goodsShareVisible: true, shareNum: state.shareNum + 1 });
    },
    closeGoodsShare(state) {
      // The goods and the number stay, so the dialog is told to hide rather than replaced.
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
    // A function, so that each call reads the current state and not that of the start.
    state: () => state().main,
    set: (fields) => run.set({ main: fields }),
    countShare: (id) => distributionGoodsMatterController.deleteList.ask({ id }),
    chooseForFriend: '请选择要分享的图片',
  }),
}));
