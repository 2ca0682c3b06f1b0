import type { Goods } from '../../api/goods/records';
import type { ChooseSku, GoodsChooseData } from './records';

/** Id of a spec value in `testGoods`: of the second value of the first spec 12, of the first one of the second 21. */
export const valueId = (specs: Record<string, readonly string[]>, name: string): number =>
  Object.values(specs).flatMap((values, axis) => values.flatMap((value, place) => (value === name ? (axis + 1) * 10 + place + 1 : [])))[0]!;

interface Given extends Partial<Omit<GoodsChooseData, 'goods' | 'goodsInfos'>> {
  /** Values by spec. */
  specs?: Record<string, readonly string[]>;
  /** SKUs by their values, as "红 大", which is also their id. The first one is where a chooser opens. */
  skus: Record<string, Partial<ChooseSku>>;
  goods?: Partial<Goods>;
}

/** A goods for tests. Its SKUs have a stock of 100 and no minimum. */
export const testGoods = ({ specs = {}, skus, goods, ...more }: Given): GoodsChooseData => ({
  skuId: Object.keys(skus)[0]!,
  goods: { goodsId: 'g', goodsName: '螺栓', goodsUnit: '件', ...goods },
  goodsInfos: Object.entries(skus).map(([values, sku]) => ({
    goodsId: 'g',
    goodsInfoId: values,
    goodsInfoName: '螺栓',
    stock: 100,
    count: 0,
    mockSpecDetailIds: Object.keys(specs).length ? values.split(' ').map((value) => valueId(specs, value)) : [],
    ...sku,
  })),
  goodsSpecs: Object.keys(specs).map((specName, axis) => ({ specId: axis + 1, specName })),
  goodsSpecDetails: Object.values(specs).flatMap((values, axis) =>
    values.map((detailName, place) => ({ specId: axis + 1, specDetailId: (axis + 1) * 10 + place + 1, detailName })),
  ),
  ...more,
});
