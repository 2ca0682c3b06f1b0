import { distributionController } from '../../../api/distribution/operations';
import { part, reducerPage } from '../../../core/reducer-page';
import { RulesPage } from '../../../zokit/page/rules-page';

const { page, usePage, useOpening } = reducerPage('DistributionRule', { main: part({ rule: '' }) }).actions((run) => ({
  async load(): Promise<boolean> {
    const answer = await run.read(distributionController.getSettingAndInvitor.ask());
    run.set({ main: { rule: answer?.distributionSettingSimVO?.distributorLevelDesc ?? '' } });
    return !!answer;
  },
}));

/** The levels of distributors, and how they are reached. */
export default page(
  () => <RulesPage title="分销员规则介绍" opening={useOpening()} html={usePage(({ main }) => main.rule)} />,
  ({ load }) => load(),
);
