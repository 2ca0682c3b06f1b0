/*
 * Shows group-buying goods under a header with a search and category tabs. On opening, load fills
 * the categories in main; choosing a tab writes its id into the same slice. The goods list takes
 * its parameters from that slice through queryOf, so tabs and goods follow one state.
 */
import { grouponCateBaseController } from '../../../api/groupon/operations';
import { part, reducerPage } from '../../../core/reducer-page';
import { optional } from '../../../core/visit';
import { Gradient } from '../../../zokit/basic/gradient';
import { ZOGrouponFooter } from '../../../zokit/biz/footers';
import { GrouponSearch } from '../../../zokit/biz/groupon-search';
import { firstCates, GroupCateTabs, queryOf } from '../../../zokit/groupon/cates';
import { groupColors } from '../../../zokit/groupon/dialog';
import { GroupGoodsList } from '../../../zokit/groupon/goods-list';
import { Header } from '../../../zokit/page/header';
import { Page } from '../../../zokit/page/page';

const { page, usePage, useActions } = reducerPage('GrouponSelection', { main: part(firstCates) }).actions((run) => ({
  /** The page does without categories. */
  async load(): Promise<void> {
    // The answer may be missing. Then, as with an answer that has no list, the categories become
    // an empty array and the page goes on.
    const answer = await run.read(grouponCateBaseController.findGrouponCateList.ask(), optional);
    run.set({ main: { grouponCates: answer?.grouponCateVOList ?? [] } });
  },
  chooseCate: (chooseCateId: string) => run.commonChange('main.chooseCateId', chooseCateId),
}));

/** The goods that most buyers have joined groups for. */
export default page(
  () => {
    // The whole slice is needed: the tabs get its fields as props, and queryOf works out the
    // list's parameters from it.
    const main = usePage((state) => state.main);
    const { chooseCate } = useActions();
    return (
      <Page
        header={
          <Gradient colors={groupColors}>
            <Header title="热拼排行" isOnDark />
            <GrouponSearch />
            <GroupCateTabs {...main} isOnDark chooseCate={chooseCate} />
          </Gradient>
        }
        footer={<ZOGrouponFooter currTab="热拼排行" />}
      >
        <GroupGoodsList params={queryOf(main)} />
      </Page>
    );
  },
  ({ load }) => load(),
);
