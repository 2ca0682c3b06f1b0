import { useRoute } from '@react-navigation/native';

import { msg } from '../../core/msg';
import { useFreshInit, useGoingBack, useParams } from '../../core/page';
import { StoreProvider } from '../../core/quorra';
import { Header } from '../../zokit/page/header';
import { Page } from '../../zokit/page/page';
import { ClassifyHeader } from './components/header';
import { ClassifyTabs } from './components/tabs';
import { ClassifyTiles } from './components/tiles';
import { GoodsClassifyStore } from './store';

const nothing = () => null;

/** The shop's goods as its operators have arranged them: a tab of the tab page, and a page of its own. */
function GoodsClassify({ store }: { store: GoodsClassifyStore }) {
  const { typeId } = useParams<'GoodsClassify'>();
  const isPage = useRoute().name === 'GoodsClassify';
  const opening = useFreshInit(
    () => store.init(typeId),
    () => store.renew(),
  );
  useGoingBack(() => msg.emit('registerCouponVisible', { visible: false }));
  const head = (
    <>
      <Header title="分类" renderLeft={isPage ? undefined : nothing} />
      <ClassifyHeader />
    </>
  );
  return (
    <Page header={head} opening={opening}>
      <ClassifyTabs />
      <ClassifyTiles />
    </Page>
  );
}

export default StoreProvider(GoodsClassifyStore)(GoodsClassify);
