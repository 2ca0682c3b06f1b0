import { goodsFacts, type GoodsFacts, type GoodsListRow } from '../goods-list/facts';

/** What a row tells of goods that distributors sell: at one price, whatever sales there are elsewhere. */
export function distributionFacts(row: GoodsListRow): GoodsFacts | null {
  const facts = goodsFacts(row);
  if (!facts) return null;
  const { sku, offer } = facts;
  const price = sku.priceNegotiable ? offer.price : (sku.marketPrice ?? 0);
  return { ...facts, offer: { ...offer, price, linePrice: undefined, saleStates: [] } };
}
