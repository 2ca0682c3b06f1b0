import { hasAddButton } from '../../api/goods/rules';
import { isForSharing, isReserved, type GoodsFacts } from '../../zokit/goods-list/facts';

interface Place {
  /** The row stands for a goods with all its SKUs. */
  bySpu: boolean;
  listView: boolean;
  isDistributor: boolean;
}

/** What a row of the goods list offers to do with its goods. */
export function actionOf(facts: GoodsFacts, { bySpu, listView, isDistributor }: Place): 'share' | 'add' | null {
  const earns = isDistributor && isForSharing(facts);
  if (earns && !isReserved(facts)) return facts.outOfStock ? null : 'share';
  if (bySpu ? !listView && earns : listView) return null;
  return hasAddButton(facts.sku) ? 'add' : null;
}
