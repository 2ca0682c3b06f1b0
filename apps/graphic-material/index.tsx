/*
 * Shows the posting material for one goods as a paged list, with the layers for pictures and
 * sharing above it. The goods comes from the page's parameters and goes into the list request. The
 * store's sharing object is passed down as a prop to rows and layers, while the state they show is
 * read through Relax, so an action on a row shows in the list or the layers once the state
 * changes.
 */
import type { Id } from '../../api/client';
import { distributionGoodsMatterController } from '../../api/distribution/operations';
import type { DistributionGoodsMatterPageResponse, DistributionGoodsMatterVO } from '../../api/distribution/performance';
import { theme } from '../../core/layout';
import { useParams } from '../../core/page';
import { Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { ZoListView } from '../../zokit/list/list-view';
import { MaterialLayers } from '../../zokit/materials/layers';
import { MaterialRow } from '../../zokit/materials/row';
import type { MaterialSharing, SharingState } from '../../zokit/materials/sharing';
import { ZOEmpty } from '../../zokit/page/empty';
import { Page } from '../../zokit/page/page';
import { GraphicMaterialStore } from './store';

/**
 * Travels through the list's extraData, since renderRow stands outside the component and sees
 * nothing else of the store.
 */
interface Extra {
  visibleMap: SharingState['visibleMap'];
  sharing: MaterialSharing;
}

/**
 * An id that is missing from visibleMap counts as folded, so the map need not hold every material.
 */
const renderRow = (material: DistributionGoodsMatterVO, { visibleMap, sharing }: Extra) => (
  <MaterialRow isFlat material={material} isUnfolded={!!visibleMap[material.id]} sharing={sharing} />
);

const listProps = relaxed<GraphicMaterialStore>()({ visibleMap: 'visibleMap' });

/**
 * Reads visibleMap alone, so that unfolding a row draws the list anew. The material updated last
 * comes first.
 */
const GraphicMaterialList = Relax(
  ({ relaxProps: { visibleMap }, goodsInfoId, sharing }: Relaxed<typeof listProps> & { goodsInfoId: Id; sharing: MaterialSharing }) => (
    <ZoListView<DistributionGoodsMatterVO, DistributionGoodsMatterPageResponse, Extra>
      // Without a goods there is nothing to ask for.
      url={goodsInfoId ? distributionGoodsMatterController.page.path : ''}
      params={{ goodsInfoId, sortColumn: 'updateTime', sortRole: 'desc' }}
      dataPropsName="context.distributionGoodsMatterPage.content"
      extraData={{ visibleMap, sharing }}
      renderRow={renderRow}
      renderEmpty={() => <ZOEmpty emptyImg="images-outline" desc="暂无发圈素材" />}
    />
  ),
  listProps,
);

/**
 * All the state the layers show, handed on whole as their state prop; a field that they come to
 * need has to be named here too.
 */
const layerProps = relaxed<GraphicMaterialStore>()({
  visibleMap: 'visibleMap',
  imageModal: 'imageModal',
  imageList: 'imageList',
  chooseImageIndex: 'chooseImageIndex',
  shareVisible: 'shareVisible',
  moments: 'moments',
  isCopied: 'isCopied',
  currentMatterId: 'currentMatterId',
  currentMatterList: 'currentMatterList',
  momentSuccess: 'momentSuccess',
});

const Layers = Relax(
  ({ relaxProps, sharing }: Relaxed<typeof layerProps> & { sharing: MaterialSharing }) => <MaterialLayers canSave state={relaxProps} sharing={sharing} />,
  layerProps,
);

/** Texts and pictures with which distributors can post about one goods. */
const GraphicMaterial = ({ store: { sharing } }: { store: GraphicMaterialStore }) => {
  const { goodsInfoId = '' } = useParams<'GraphicMaterial'>();
  return (
    <>
      <Page title="发圈素材" style={{ backgroundColor: theme.color.card }}>
        <GraphicMaterialList goodsInfoId={goodsInfoId} sharing={sharing} />
      </Page>
      <Layers sharing={sharing} />
    </>
  );
};

export default StoreProvider(GraphicMaterialStore)(GraphicMaterial);
