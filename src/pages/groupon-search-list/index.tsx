import { useParams } from '../../../core/page';
import { ZOGrouponFooter } from '../../../zokit/biz/footers';
import { GrouponSearch } from '../../../zokit/biz/groupon-search';
import { GroupGoodsList } from '../../../zokit/groupon/goods-list';
import { Page } from '../../../zokit/page/page';

/** Group buys whose goods are called by the words searched for. */
export default function GrouponSearchList() {
  const { queryString } = useParams<'GrouponSearchList'>();
  return (
    <Page title="拼购" footer={<ZOGrouponFooter currTab="热拼排行" />}>
      <GrouponSearch queryString={queryString} />
      <GroupGoodsList params={{ goodsName: queryString }} />
    </Page>
  );
}
