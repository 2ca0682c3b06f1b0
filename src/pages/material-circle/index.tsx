/*
 * Puts together the page of materials: two tabs, the list of the chosen type, and the sharing
 * layers on top. A tab press changes matterType in main, and the list is mounted anew with that
 * type in its query. A press on a goods card runs startShare, which fills checkedSku and makes the
 * dialog in Layers visible. Rows get what they need through extraData, not from the store.
 */
import { distributionGoodsMatterController } from '../../../api/distribution/operations';
import { matterType, type DistributionGoodsMatterPageResponse, type DistributionGoodsMatterVO } from '../../../api/distribution/performance';
import type { GoodsInfo } from '../../../api/goods/records';
import { useCustomer } from '../../../core/login-state';
import { Tabs } from '../../../zokit/basic/tabs';
import { MessageIcon } from '../../../zokit/biz/message-icon';
import { GoodsSharing } from '../../../zokit/share/goods-sharing';
import { ZoListView } from '../../../zokit/list/list-view';
import { MaterialLayers } from '../../../zokit/materials/layers';
import { MaterialRow } from '../../../zokit/materials/row';
import type { MaterialSharing, SharingState } from '../../../zokit/materials/sharing';
import { ZOEmpty } from '../../../zokit/page/empty';
import { Page } from '../../../zokit/page/page';
import { page, useActions, usePage } from './actions';
import { GoodsCard } from './goods-card';

const tabs = [
  { key: matterType.goods, label: '商品推荐' },
  { key: matterType.promotion, label: '素材推广' },
] as const;

/**
 * Typed as unknown so that includes takes whatever type an answer holds, also one that MatterType
 * doesn't list.
 */
const known: readonly unknown[] = Object.values(matterType);

interface Extra {
  /**
   * Looked up by the material's id; an id without an entry counts as folded.
   */
  visibleMap: SharingState['visibleMap'];
  sharing: MaterialSharing;
  /** Null for whoever earns nothing by a share. */
  startShare: ((goodsInfo: GoodsInfo) => void) | null;
}

/**
 * Stands outside the component and so can't use its hooks; all that changes comes in by the second
 * argument. The goods card needs three things at once: a startShare, goods in the material, and
 * the goods type. A promotion material gets none even if it carries goods.
 */
const renderRow = (material: DistributionGoodsMatterVO, { visibleMap, sharing, startShare }: Extra) => {
  const { id, goodsInfo, matterType: type } = material;
  // A material of a type this page doesn't know is left out rather than drawn by the wrong rules.
  if (!known.includes(type)) return null;
  return (
    <MaterialRow material={material} isUnfolded={!!visibleMap[id]} sharing={sharing}>
      {startShare && goodsInfo && type === matterType.goods ? <GoodsCard goodsInfo={goodsInfo} onShare={startShare} /> : null}
    </MaterialRow>
  );
};

const MaterialCircleList = () => {
  const { type, visibleMap } = usePage(({ main }) => ({ type: main.matterType, visibleMap: main.visibleMap }));
  const { isDistributor } = useCustomer();
  const { sharing, startShare } = useActions();
  return (
    <ZoListView<DistributionGoodsMatterVO, DistributionGoodsMatterPageResponse, Extra>
      // Each tab has a list of its own, which begins at its top.
      key={type}
      url={distributionGoodsMatterController.pageNew.path}
      params={{ matterType: type, sortColumn: 'updateTime', sortRole: 'desc' }}
      dataPropsName="context.distributionGoodsMatterPage.content"
      extraData={{ visibleMap, sharing, startShare: isDistributor ? startShare : null }}
      renderRow={renderRow}
      renderEmpty={() => <ZOEmpty emptyImg="images-outline" desc="该商品没有发圈素材" />}
    />
  );
};

const Layers = () => {
  // The whole slice is taken because MaterialLayers works on the sharing state in it. The dialog
  // below has shareNum as its key: going from 1 to 2 mounts a new one, while closing leaves the
  // number alone.
  const state = usePage(({ main }) => main);
  const { sharing, closeGoodsShare } = useActions();
  return (
    <>
      <MaterialLayers state={state} sharing={sharing} />
      <GoodsSharing key={state.shareNum} visible={state.goodsShareVisible} goodsInfo={state.checkedSku} hasOwnShop endsWithPoster onClose={closeGoodsShare} />
    </>
  );
};

/** Everything there is for distributors to post. */
export default page(
  () => {
    // Tabs and list both read the type from the store, so neither keeps a selection of its own.
    const type = usePage(({ main }) => main.matterType);
    const { changeTab } = useActions();
    return (
      <>
        <Page title="发现" renderRight={() => <MessageIcon />}>
          <Tabs tabs={tabs} selected={type} onSelect={changeTab} />
          <MaterialCircleList />
        </Page>
        <Layers />
      </>
    );
  },
  () => undefined,
);
