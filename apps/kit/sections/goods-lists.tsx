import { useState } from 'react';
import { View } from 'react-native';

import { goodsSort, type EsGoodsInfoResponse, type GoodsBrandVO, type GoodsSort } from '../../../api/goods/lists';
import { Check } from '../../../zokit/form/check';
import { goodsFacts, type GoodsListRow } from '../../../zokit/goods-list/facts';
import { FilterDrawer, type FilterService } from '../../../zokit/goods-list/filter-drawer';
import { clearedFilters, filterFields, isFiltered, noFilters } from '../../../zokit/goods-list/filters';
import { GoodsRow } from '../../../zokit/goods-list/goods-row';
import { GoodsListView } from '../../../zokit/goods-list/list';
import { brandOption, brandText, OptionSheet, toggled } from '../../../zokit/goods-list/option-sheet';
import { BarFilter, BarMenu, SortBar } from '../../../zokit/goods-list/sort-bar';
import { SortMenu } from '../../../zokit/goods-list/sort-menu';
import { sortLabel, sorts } from '../../../zokit/goods-list/sorts';
import { StepperRow } from '../../../zokit/goods-list/stepper-row';
import { BottomBar } from '../../../zokit/page/bottom-bar';
import { Page } from '../../../zokit/page/page';
import { FullSamples } from '../sample';

const menu = [sorts.newest, sorts.sales, sorts.price, sorts.commission];
const services: FilterService[] = [
  { field: 'selectSelfCompany', text: '自营商品' },
  { field: 'selectHideGoods', text: '隐藏已选商品' },
];

const stepperRow = (row: GoodsListRow, { listView }: { listView: boolean }) => {
  const facts = goodsFacts(row);
  return facts ? <StepperRow facts={facts} listView={listView} isShow /> : null;
};

/** As the pages of a coupon, a promotion or a distributor have it. */
const Steppers = ({ listView, close }: { listView: boolean; close: () => void }) => {
  const [open, setOpen] = useState<'' | 'sort' | 'brands' | 'filter'>('');
  const [sort, setSort] = useState<GoodsSort>(goodsSort.default);
  const [filters, setFilters] = useState(noFilters);
  const [brands, setBrands] = useState<readonly GoodsBrandVO[]>([]);
  const shut = () => setOpen('');
  const toggle = (name: typeof open) => () => setOpen(open === name ? '' : name);
  const narrow = (next: Partial<typeof filters>) => {
    setFilters({ ...filters, ...next });
    shut();
  };
  return (
    <>
      <Page title="优惠券活动" onLeftMenuPress={close} footer={<BottomBar buttons={[{ text: '去购物车', onClick: close }]} />}>
        <SortBar>
          <BarMenu text="品牌" isOpen={open === 'brands'} onPress={toggle('brands')} />
          <BarMenu text={sortLabel(menu, sort, '排序')} isOpen={open === 'sort'} onPress={toggle('sort')} />
          <BarFilter isFiltered={isFiltered(filters)} isOpen={open === 'filter'} onPress={toggle('filter')} />
        </SortBar>
        <View style={{ flex: 1 }}>
          <GoodsListView<object, EsGoodsInfoResponse | null>
            listView={listView}
            params={{ ...filterFields(filters), sortFlag: sort }}
            renderRow={stepperRow}
            onDataReached={({ context }) => brands.length || setBrands(context?.brands ?? [])}
            clearFilters={isFiltered(filters) ? () => setFilters(clearedFilters(filters)) : null}
          />
          <SortMenu
            isOpen={open === 'sort'}
            options={menu}
            current={sort}
            onSort={(next) => {
              setSort(next);
              shut();
            }}
            onClose={shut}
          />
          <OptionSheet
            isOpen={open === 'brands'}
            options={brands.map(brandOption)}
            chosen={filters.selectedBrandIds}
            onConfirm={(selectedBrandIds) => narrow({ selectedBrandIds })}
            onClose={shut}
          />
        </View>
      </Page>
      <FilterDrawer
        isOpen={open === 'filter'}
        filters={filters}
        services={services}
        brandList={brands}
        brandText={brandText}
        onConfirm={narrow}
        onClose={shut}
      />
    </>
  );
};

const checkRow = (row: GoodsListRow, { ids, toggle }: { ids: readonly string[]; toggle: (id: string) => void }) => {
  const facts = goodsFacts(row);
  if (!facts) return null;
  const { goodsInfoId, goodsInfoName } = facts.sku;
  return <GoodsRow facts={facts} lead={<Check label={goodsInfoName} checked={ids.includes(goodsInfoId)} onCheck={() => toggle(goodsInfoId)} />} />;
};

const Checks = ({ close }: { close: () => void }) => {
  const [ids, setIds] = useState<readonly string[]>([]);
  const [toggle] = useState(() => (id: string) => setIds((before) => toggled(before, id)));
  return (
    <Page title="添加商品" onLeftMenuPress={close} footer={<BottomBar buttons={[{ text: `返回需求单 ${ids.length}`, onClick: close }]} />}>
      <GoodsListView params={{}} renderRow={checkRow} extraData={{ ids, toggle }} />
    </Page>
  );
};

export const GoodsLists = () => (
  <FullSamples
    title="GoodsListView, GoodsRow, StepperRow; SortBar, SortMenu, OptionSheet, FilterDrawer"
    samples={{
      Steppers: (close) => <Steppers listView close={close} />,
      'Big pictures': (close) => <Steppers listView={false} close={close} />,
      'Check boxes': (close) => <Checks close={close} />,
    }}
  />
);
