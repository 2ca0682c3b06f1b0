import { FlatList, StyleSheet, View } from 'react-native';

import { theme } from '../../../core/layout';
import { noop, Relax, relaxed, type Relaxed } from '../../../core/quorra';
import { RefreshControl } from '../../../platform/refresh-control';
import { useAction } from '../../../zokit/basic/action';
import { ZOEmpty } from '../../../zokit/page/empty';
import { itemsQL, type Item } from '../ql';
import type { PurchaseOrderStore } from '../store';
import { GiftRow, InvalidHead, InvalidRow, PromotionRow, StoreRow } from './rows';
import { SkuRow } from './sku-row';

function draw(item: Item) {
  switch (item.kind) {
    case 'store':
      return <StoreRow item={item} />;
    case 'promotion':
      return <PromotionRow marketingId={item.marketingId} />;
    case 'sku':
      return <SkuRow skuId={item.skuId} isOnly={item.isOnly} hasOneSpec={item.hasOneSpec} />;
    case 'gift':
      return <GiftRow item={item} />;
    case 'invalidHead':
      return <InvalidHead count={item.count} />;
    case 'invalid':
      return <InvalidRow skuId={item.skuId} />;
  }
}

const isHead = ({ kind }: Item) => kind === 'store' || kind === 'invalidHead';

const renderItem = ({ item }: { item: Item }) => (
  <View style={[styles.part, isHead(item) && styles.first, item.isLast && styles.last]}>{draw(item)}</View>
);

const list = relaxed<PurchaseOrderStore>()({ items: itemsQL, init: noop });

export const PurchaseListView = Relax(({ relaxProps: { items, init } }: Relaxed<typeof list>) => {
  const { busy, run } = useAction(init);
  return (
    <FlatList
      data={items}
      renderItem={renderItem}
      keyExtractor={({ key }) => key}
      initialNumToRender={12}
      ListEmptyComponent={<ZOEmpty emptyImg="cart-outline" desc="您的购物车是空哒" isToGoodsList />}
      refreshControl={<RefreshControl refreshing={busy} onRefresh={() => void run()} tintColor={theme.color.main} />}
      contentContainerStyle={styles.list}
      keyboardShouldPersistTaps="handled"
    />
  );
}, list);

const styles = StyleSheet.create({
  list: { flexGrow: 1, paddingBottom: theme.space.md },
  // One card for each store, in parts that the list can do without while they are out of sight.
  part: { marginHorizontal: theme.space.md, backgroundColor: theme.color.card },
  first: { marginTop: theme.space.md, borderTopLeftRadius: theme.radius.lg, borderTopRightRadius: theme.radius.lg },
  last: { borderBottomLeftRadius: theme.radius.lg, borderBottomRightRadius: theme.radius.lg },
});
