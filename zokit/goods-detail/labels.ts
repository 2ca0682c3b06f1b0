import type { GoodsInfo, MarketingLabel } from '../../api/goods/records';
import { sameId } from '../../api/ids';

type Labelled = Pick<GoodsInfo, 'marketingLabels'>;

/** A SKU's promotions, by their kind. */
export const marketOne = ({ marketingLabels }: Labelled): MarketingLabel[] =>
  [...(marketingLabels ?? [])].sort((a, b) => a.marketingType - b.marketingType);

/** From the last to the first, each promotion once. */
const lastOfEach = (labels: readonly MarketingLabel[]): MarketingLabel[] =>
  labels.filter((label, place) => labels.findLastIndex((other) => sameId(other.marketingId, label.marketingId)) === place).reverse();

/** Each promotion of a SKU once, the highest kind first. */
export const marketAllByOne = (sku: Labelled): MarketingLabel[] => lastOfEach(marketOne(sku));

/** Each promotion of several SKUs once, those of the last SKU first. */
export const marketAll = (skus: readonly Labelled[]): MarketingLabel[] => lastOfEach(skus.flatMap(({ marketingLabels }) => marketingLabels ?? []));
