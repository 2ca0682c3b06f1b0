import { useState } from 'react';

import type { GoodsSpuDetail } from '../../../../api/goods/detail';
import type { EsGoodsInfoResponse } from '../../../../api/goods/lists';
import { goodsBaseController } from '../../../../api/goods/operations';
import { segment } from '../../../../core/fetch';
import { get, post } from '../../../../core/request';
import { tip } from '../../../../core/msg';
import { Submit } from '../../../../zokit/basic/button';
import { ZOGrouponChoose } from '../../../../zokit/goods-choose/groupon-choose';
import type { ChooseInput } from '../../../../zokit/goods-choose/records';
import { PointsExchangeChoose } from '../../../../zokit/goods-choose/points-choose';
import { ZORetailChoose, type RetailChooseProps } from '../../../../zokit/goods-choose/retail-choose';
import { ZOWholesaleChoose } from '../../../../zokit/goods-choose/wholesale-choose';
import { Sample } from '../../sample';

/** The goods of the demo shop that a keyword finds first, opened on its first SKU. */
async function load(keywords: string): Promise<ChooseInput> {
  const list = await post<EsGoodsInfoResponse>('/goods/skuListFront', { keywords, pageNum: 0, pageSize: 1 });
  const skuId = list.context?.esGoodsInfoPage.content[0]?.id;
  if (!skuId) {
    tip('没有找到该商品');
    return {};
  }
  const { context } = await get<GoodsSpuDetail>(`/goods/unLogin/spu/${segment(skuId)}`);
  return context ? { ...context, skuId } : {};
}

const useGoods = () => {
  const [data, setData] = useState<ChooseInput>({});
  const [visible, setVisible] = useState(false);
  const open = async (keywords: string) => {
    setData(await load(keywords));
    setVisible(true);
  };
  return { open, sheet: { data, visible, changeSpecVisible: setVisible } };
};

const enterprise = { isIepAuth: true, iepInfo: { enterprisePriceName: '企业价' } };
const flashSale = { flashsaleGoodsFlag: true, flashsaleGoods: { goodsInfoId: '', stock: 20, minNum: 2, maxNum: 5, price: 735 } };

const retail: readonly (readonly [title: string, keywords: string, props?: RetailChooseProps])[] = [
  ['两种规格', 'PP-R 冷热给水管'],
  ['一种规格', '机制碎石'],
  ['无规格', '机制砂 中砂'],
  ['有起订量', 'P·O 42.5 普通硅酸盐水泥 散装'],
  ['起订超库存', '天然河砂'],
  ['缺货', 'Q235B 花纹钢板'],
  ['积分商品', '石英砂'],
  ['价格面议', '中热水泥'],
  ['按组检测', '抗压强度检测', { supplierType: 3 }],
  ['企业价', 'HRB400E 盘螺', { iepInfo: enterprise }],
  ['秒杀', '水性脱模剂', flashSale],
  ['预售', '聚羧酸保坍母液'],
  ['立即采购', 'HRB400E 盘螺', { isPay: true, _didConfirm: (sku) => tip(`采购 ${sku.num}`) }],
  ['换规格', 'PP-R 冷热给水管', { source: '1', goodsInfoId: 'sku1016-1', buyCount: 5 }],
  ['提交需求', 'PVC-U 排水管', { isDemand: 1 }],
];

const Retail = () => {
  const { open, sheet } = useGoods();
  const [props, setProps] = useState<RetailChooseProps>({});
  return (
    <Sample title="ZORetailChoose" row>
      {retail.map(([title, keywords, own = {}]) => (
        <Submit
          key={title}
          text={title}
          onClick={() => {
            setProps(own);
            return open(keywords);
          }}
        />
      ))}
      <ZORetailChoose {...props} {...sheet} />
    </Sample>
  );
};

const wholesale = [
  ['两种规格', 'PVC-U 排水管'],
  ['同价阶梯', 'P·O 42.5 普通硅酸盐水泥 袋装'],
  ['各自阶梯', 'HRB400E 抗震螺纹钢'],
  ['无规格阶梯', '机制砂 中砂'],
] as const;

const Wholesale = () => {
  const { open, sheet } = useGoods();
  return (
    <Sample title="ZOWholesaleChoose" row>
      {wholesale.map(([title, keywords]) => (
        <Submit key={title} text={title} onClick={() => open(keywords)} />
      ))}
      <ZOWholesaleChoose {...sheet} />
    </Sample>
  );
};

const Groupon = () => {
  const { open, sheet } = useGoods();
  return (
    <Sample title="ZOGrouponChoose" row>
      <Submit text="开团" onClick={() => open('SBS 改性沥青防水卷材')} />
      <ZOGrouponChoose {...sheet} openGroupon grouponData={{ grouponActivity: { grouponNum: 3 } }} />
    </Sample>
  );
};

const Points = () => {
  const [data, setData] = useState<ChooseInput>({});
  const [visible, setVisible] = useState(false);
  const open = async () => {
    const { skuId = '' } = await load('环氧地坪漆');
    const goods = await goodsBaseController.pointsPageDetail(`points-${skuId}`);
    setData(goods ? { ...goods, skuId } : {});
    setVisible(true);
  };
  return (
    <Sample title="PointsExchangeChoose" row>
      <Submit text="积分兑换" onClick={open} />
      <PointsExchangeChoose data={data} visible={visible} changeSpecVisible={setVisible} />
    </Sample>
  );
};

export const Choosers = () => (
  <>
    <Retail />
    <Wholesale />
    <Groupon />
    <Points />
  </>
);
