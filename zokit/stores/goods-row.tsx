import type { GoodsInfo } from '../../api/goods/records';
import { hasAddButton, isDistributed } from '../../api/goods/rules';
import { addZero } from '../../core/util';
import { goodsFacts, isForSharing, isReserved, type GoodsFacts, type GoodsListRow } from '../goods-list/facts';
import { ADD_WIDTH, AddButton, GoodsRow, ShareButtons, type GoodsRowLook, type GoodsRowProps } from '../goods-list/goods-row';
import type { GoodsListLook } from '../goods-list/list';
import { StepperRow } from '../goods-list/stepper-row';

interface Place {
  /** The row stands for a goods with all its SKUs. */
  bySpu?: boolean;
  listView: boolean;
  isDistributor: boolean;
}

/** What a row of a store's goods offers to do: share it, open its spec chooser, or count it right there. */
export function actionOf(facts: GoodsFacts, { bySpu, listView, isDistributor }: Place): 'share' | 'add' | 'count' | null {
  const earns = isDistributor && isForSharing(facts) && (bySpu || listView);
  if (earns && !isReserved(facts)) return facts.outOfStock ? null : 'share';
  if ((earns && !listView) || !hasAddButton(facts.sku)) return null;
  return bySpu ? 'add' : 'count';
}

export interface StoreGoodsExtra extends GoodsRowLook, Pick<GoodsRowProps, 'onPress'> {
  bySpu?: boolean;
  /** The shop has enterprise prices. */
  isIepAuth?: boolean;
  /** Opens the spec chooser, where rows stand for goods. */
  querySpuAndOpenSpec?: (skuId: string) => Promise<void>;
  saveCheckedSku: (sku: GoodsInfo) => void;
}

/** Draws a row of a store's `GoodsListView`. */
export function renderStoreGoods(row: GoodsListRow, extra: StoreGoodsExtra & GoodsListLook) {
  const facts = goodsFacts(row, extra);
  if (!facts) return null;
  const { bySpu, listView, isDistributor, querySpuAndOpenSpec, saveCheckedSku } = extra;
  const { sku } = facts;
  const tellsCommission = !bySpu && listView && isDistributor && isDistributed(sku);
  const note = tellsCommission ? `\u00a0/\u00a0赚${addZero(sku.distributionCommission)}` : undefined;
  const props = { ...extra, facts, note };
  switch (actionOf(facts, extra)) {
    case 'count':
      return <StepperRow {...props} />;
    case 'add':
      return <GoodsRow {...props} actionWidth={ADD_WIDTH} action={<AddButton {...facts} onAdd={querySpuAndOpenSpec!} />} />;
    case 'share':
      return <GoodsRow {...props} action={<ShareButtons sku={sku} isPlain={listView} onShare={saveCheckedSku} />} />;
    default:
      return <GoodsRow {...props} />;
  }
}
