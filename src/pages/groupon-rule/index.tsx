import { grouponSettingController } from '../../../api/groupon/operations';
import { part, reducerPage } from '../../../core/reducer-page';
import { ZOGrouponFooter } from '../../../zokit/biz/footers';
import { RulesPage } from '../../../zokit/page/rules-page';

const { page, usePage, useOpening } = reducerPage('GrouponRule', { main: part({ context: '' }) }).actions((run) => ({
  async load(): Promise<boolean> {
    const answer = await run.read(grouponSettingController.findOne.ask());
    run.set({ main: { context: answer?.grouponSettingVO?.rule ?? '' } });
    return !!answer;
  },
}));

/** How group buying goes. */
export default page(
  () => <RulesPage title="玩法介绍" opening={useOpening()} html={usePage(({ main }) => main.context)} footer={<ZOGrouponFooter currTab="玩法介绍" />} />,
  ({ load }) => load(),
);
