import { useParams } from '../../../core/page';
import { plainText } from '../../../core/plain-text';
import { ZOGrouponFooter } from '../../../zokit/biz/footers';
import { GrouponSearch } from '../../../zokit/biz/groupon-search';
import { GroupGoodsList } from '../../../zokit/groupon/goods-list';
import { Page } from '../../../zokit/page/page';

/** Group buys whose goods are called by the words searched for. */
export default function GrouponSearchList() {
  const { queryString } = useParams<'GrouponSearchList'>();
  // A link may name a number, or nothing that could be searched for.
  const words = plainText(queryString);
  return (
    <Page title="拼购" footer={<ZOGrouponFooter currTab="热拼排行" />}>
      <GrouponSearch queryString={words} />
      <GroupGoodsList params={{ goodsName: words }} />
    </Page>
  );
}
