import type { FlashSaleActivityVO, FlashSaleCateVO } from '../../../api/marketing/records';
import { flashSaleController } from '../../../api/marketing/operations';
import { withAllCates } from '../../../api/marketing/rules';
import { part, reducerPage } from '../../../core/reducer-page';
import { optional } from '../../../core/visit';

interface FlashSaleState {
  readonly sceneList: readonly FlashSaleActivityVO[];
  /** Null until they are known: their place is kept. */
  readonly cateList: readonly FlashSaleCateVO[] | null;
  /** Null for the goods of all categories. */
  readonly cateId: number | null;
  /** Date and time name the chosen scene, which need not be among those listed. */
  readonly activityDate: string;
  readonly activityTime: string;
}

const initial: FlashSaleState = { sceneList: [], cateList: null, cateId: null, activityDate: '', activityTime: '' };

export const { page, usePage, useActions, useOpening } = reducerPage('SrcPagesFlashSale', { main: part(initial) }).actions((run, state) => ({
  /** Also brings the page up to date: a choice stays for as long as there is such a scene. */
  async load(): Promise<boolean> {
    // The sale doesn't wait for its categories.
    void run.read(flashSaleController.cateList.ask(), optional).then((cates) => {
      run.set({ main: { cateList: cates ? withAllCates(cates.flashSaleCateVOList) : (state().main.cateList ?? []) } });
    });
    // What is on show stays, and is asked for again.
    const scenes = await run.read(flashSaleController.sceneList.ask(), { isOptional: state().main.sceneList.length > 0 });
    if (!scenes) return false;
    const { flashSaleActivityVOList: sceneList = [], recentDate = '', recentTime = '' } = scenes;
    const { main } = state();
    const isListed = sceneList.some(({ activityDate, activityTime }) => activityDate === main.activityDate && activityTime === main.activityTime);
    run.set({
      main: {
        sceneList,
        ...(isListed ? {} : { activityDate: recentDate, activityTime: recentTime, cateId: null }),
      },
    });
    return true;
  },

  changeCate(cateId: number | null): void {
    run.set({ main: { cateId } });
  },

  changeActivity({ activityDate, activityTime }: FlashSaleActivityVO): void {
    run.set({ main: { activityDate, activityTime, cateId: null } });
  },
}));
