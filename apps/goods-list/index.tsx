import { View } from 'react-native';

import { theme } from '../../core/layout';
import { useBackPress, useInit, useParams } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { MiniPurchase } from '../../zokit/biz/mini-purchase';
import { ZORetailChoose } from '../../zokit/goods-choose/retail-choose';
import { GoodsListBody } from './components/body';
import { GoodsListFilter } from './components/filter';
import { GoodsListHeader } from './components/header';
import { GoodsListShareSheet } from './components/share-sheet';
import { GoodsListSortBar } from './components/sort-bar';
import { GoodsSortMenu } from './components/sort-menu';
import { GoodsListStore, type GoodsListParams } from './store';

const sortMenu = relaxed<GoodsListStore>()({ tabName: 'tabName', sortType: 'sortType', isShow: 'isShow', setSort: noop, closeShade: noop });

const SortMenu = Relax(({ relaxProps: { tabName, ...menu } }) => {
  const isOpen = tabName === 'goodsSort';
  useBackPress(() => {
    if (isOpen) menu.closeShade();
    return isOpen;
  });
  return isOpen ? <GoodsSortMenu {...menu} /> : null;
}, sortMenu);

const chooser = relaxed<GoodsListStore>()({
  data: 'chosenSpu',
  visible: 'retailVisible',
  iepInfo: 'iepInfo',
  changeRetailVisible: noop,
});

const Chooser = Relax(
  ({ relaxProps: { changeRetailVisible, ...props } }) => <ZORetailChoose {...props} changeSpecVisible={changeRetailVisible} />,
  chooser,
);

const Basket = Relax(({ relaxProps }) => (relaxProps.showGoBack ? <MiniPurchase /> : null), relaxed<GoodsListStore>()({ showGoBack: 'showGoBack' }));

/** The goods of a category or for a keyword. */
const GoodsList = ({ store }: { store: GoodsListStore }) => {
  const params = useParams<GoodsListParams>();
  useInit(() => store.init(params));
  return (
    <View style={{ flex: 1, backgroundColor: theme.color.card }}>
      <GoodsListHeader />
      <GoodsListSortBar />
      <View style={{ flex: 1, backgroundColor: theme.color.page }}>
        <GoodsListBody />
        <SortMenu />
      </View>
      <Basket />
      <GoodsListFilter />
      <Chooser />
      <GoodsListShareSheet />
    </View>
  );
};

export default StoreProvider(GoodsListStore)(GoodsList);
