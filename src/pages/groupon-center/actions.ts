import { grouponCateBaseController, grouponCenterController, grouponSettingController } from '../../../api/groupon/operations';
import type { GrouponAdvert, GrouponCenterVO } from '../../../api/groupon/records';
import { grouponAdverts } from '../../../api/groupon/rules';
import { part, reducerPage } from '../../../core/reducer-page';
import { optional } from '../../../core/visit';
import { firstCates, type GroupCates } from '../../../zokit/groupon/cates';

interface GrouponCenterState extends GroupCates {
  /** Null, as the next ones, until they are known: their place is kept. */
  readonly grouponAdvert: readonly GrouponAdvert[] | null;
  readonly grouponHotList: readonly GrouponCenterVO[] | null;
}

const initial: GrouponCenterState = { ...firstCates, grouponAdvert: null, grouponHotList: null };

export const { page, usePage, useActions } = reducerPage('GrouponCenter', { main: part(initial) }).actions((run, state) => ({
  /** What stands above the list, each part by itself. The page does without any of it, and keeps what it has. */
  load(): void {
    void run.read(grouponSettingController.findOne.ask(), optional).then((setting) => {
      run.set({ main: { grouponAdvert: setting ? grouponAdverts(setting) : (state().main.grouponAdvert ?? []) } });
    });
    void run.read(grouponCateBaseController.findGrouponCateList.ask(), optional).then((cates) => {
      run.set({ main: { grouponCates: cates ? (cates.grouponCateVOList ?? []) : (state().main.grouponCates ?? []) } });
    });
    void run.read(grouponCenterController.list.ask({ pageNum: 0, pageSize: 15 }), optional).then((hot) => {
      run.set({ main: { grouponHotList: hot ? (hot.grouponCenterVOList?.content ?? []) : (state().main.grouponHotList ?? []) } });
    });
  },
  chooseCate: (chooseCateId: string) => run.commonChange('main.chooseCateId', chooseCateId),
}));
