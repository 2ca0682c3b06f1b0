/*
 * Gathers demonstrations of the list and grid components and offers them through FullSamples, with
 * Loading shown inline beneath. Invented goods in stock feed the local samples, while Paged
 * queries the shop. The list samples share one pair of row and empty renderers, so they differ
 * just in their data source and extras. The table of elements is turned into functions that take a
 * close callback and wrap the element in a Page.
 */
import { useState, type ReactNode } from 'react';
import { Text, View } from 'react-native';

import { screenWidth, theme } from '../../../core/layout';
import { LongButton } from '../../../zokit/basic/button';
import { ZOEmpty } from '../../../zokit/page/empty';
import { ZoListView } from '../../../zokit/list/list-view';
import { SortableGrid } from '../../../zokit/list/sortable-grid';
import { Loading } from '../../../zokit/page/loading';
import { Page } from '../../../zokit/page/page';
import { FullSamples } from '../sample';

interface Goods {
  readonly id: string;
  readonly goodsInfo: { readonly goodsInfoName: string; readonly marketPrice: number };
}

/**
 * Indexes drive the variety: the grade repeats after 8 rows (index 0 gives C20, index 7 gives C55,
 * index 8 gives C20 again) and the price after 40, running from 380 to 419. The id is the index as
 * a string, so it is unique and can serve as a key.
 */
const stock: readonly Goods[] = Array.from({ length: 2000 }, (_, index) => ({
  id: String(index),
  goodsInfo: { goodsInfoName: `商砼 C${20 + (index % 8) * 5} 第 ${index + 1} 车`, marketPrice: 380 + (index % 40) },
}));

const renderRow = ({ goodsInfo }: Goods) => (
  <View
    style={{
      flexDirection: 'row',
      justifyContent: 'space-between',
      padding: theme.space.md,
      borderBottomWidth: 1,
      borderColor: theme.color.line,
      backgroundColor: theme.color.card,
    }}
  >
    <View style={{ flex: 1, gap: theme.space.xs }}>
      <Text numberOfLines={1} style={{ fontSize: theme.font.md, color: theme.color.text }}>
        {goodsInfo.goodsInfoName}
      </Text>
      <Text style={{ fontSize: theme.font.sm, color: theme.color.textThird }}>立方米</Text>
    </View>
    <Text style={{ fontSize: theme.font.lg, fontWeight: '600', color: theme.color.price }}>¥{goodsInfo.marketPrice}</Text>
  </View>
);
const renderEmpty = () => <ZOEmpty desc="没有搜到任何商品" />;
const rows = { renderRow, renderEmpty };

/** Longer than any list of the shop, and read from the shop when it is pulled down too. */
const Paged = () => {
  // One value decides both the button's label and the query, so the two cannot disagree: while it
  // is '水泥', the button offers 查看全部 and pressing it drops the filter.
  const [keywords, setKeywords] = useState('');
  return (
    <>
      <LongButton text={keywords ? '查看全部' : '只看水泥'} onClick={() => setKeywords(keywords ? '' : '水泥')} />
      <ZoListView url="/goods/skuListFront" params={{ keywords }} needRefresh {...rows} />
    </>
  );
};

const Pinned = () => (
  <ZoListView
    dataSource={stock}
    renderHeader={() => <View style={{ height: 160, backgroundColor: theme.color.mainLight }} />}
    renderPinned={() => (
      <View style={{ padding: theme.space.md, backgroundColor: theme.color.main }}>
        <Text style={{ color: theme.color.onMain }}>综合　销量　价格</Text>
      </View>
    )}
    {...rows}
  />
);

const drawCell = ({ goodsInfo }: Goods) => (
  <View role="listitem" style={{ flex: 1, margin: theme.space.xs, padding: theme.space.sm, borderRadius: theme.radius.md, backgroundColor: theme.color.card }}>
    <Text style={{ fontSize: theme.font.sm, color: theme.color.text }}>{goodsInfo.goodsInfoName}</Text>
  </View>
);

/** Hold a cell and drag it. */
const Sortable = () => {
  // slice copies the first 400 goods, so reordering leaves the shared stock alone. The order
  // handed to onSort must come back in as items, or a dropped cell would have no lasting place.
  const [items, setItems] = useState(stock.slice(0, 400));
  // columns and cellWidth belong together: three columns of a third of the screen fill its width,
  // so change both at once.
  return <SortableGrid items={items} keyOf={({ id }) => id} columns={3} cellWidth={screenWidth / 3} cellHeight={72} renderCell={drawCell} onSort={setItems} />;
};

const lists: Readonly<Record<string, ReactNode>> = {
  '2000 rows': <ZoListView dataSource={stock} {...rows} />,
  Paged: <Paged />,
  'Pinned bar': <Pinned />,
  Sortable: <Sortable />,
  Empty: <ZoListView {...rows} />,
  Failed: <ZoListView url="/no/such/path" {...rows} />,
};

/**
 * The elements in lists are created once, when the module loads. State such as the sorted order
 * still belongs to the mounted component, not to this table.
 */
const samples = Object.fromEntries(
  Object.entries(lists).map(([title, list]) => [
    title,
    (close: () => void) => (
      <Page title={title} onLeftMenuPress={close}>
        {list}
      </Page>
    ),
  ]),
);

export const Lists = () => (
  <FullSamples title="ZoListView; SortableGrid; Loading" samples={samples}>
    <View style={{ width: '100%', height: 80 }}>
      <Loading />
    </View>
  </FullSamples>
);
