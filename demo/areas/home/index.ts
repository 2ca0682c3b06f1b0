/*
 * Answers the home page, its news carousel and the figures of the data tab. The goods rows are
 * worked out from the shop's catalog at each request: `floor` picks and ranks the articles of some
 * categories, and `card` turns each into the shape that the client draws. Banners, most news and
 * the platform's figures are fixed texts, while company names come from the list of stores.
 */
import type { AppCarousel, AppIndexPageConfig, PlatformSummary, ShowcaseFloor, ShowcaseGoods } from '../../../api/showcase';
import type { Article } from '../../catalog';
import { stores } from '../../catalog/stores';
import { anyone, type Area, type Paths } from '../../route';
import type { Shop } from '../../shop';

/**
 * The first SKU stands for the whole article, so its id, picture and price are shown, and an
 * article without SKUs would throw here. The id travels in `androidUrl`; `extend1` is JSON text
 * that the reader has to parse.
 */
const card = ({ goods, goodsInfos, store }: Article): ShowcaseGoods => {
  const sku = goodsInfos[0]!;
  return {
    androidUrl: sku.goodsInfoId,
    imgUrl: sku.goodsInfoImg ?? '',
    bitTitle: goods.goodsName ?? '',
    bitSubtitle: store.name,
    goodsPrice: sku.salePrice ?? sku.marketPrice,
    extend1: JSON.stringify({ priceNegotiable: !!sku.priceNegotiable }),
  };
};

/** The best sellers of some categories; a seller keeps one place in a row of ten. */
function floor({ catalog }: Shop, caseName: string, cates: readonly number[]): ShowcaseFloor {
  // `filter` makes a new array, so the sort leaves the catalog's own order alone. Goods without a
  // sales figure count as 0 and come last.
  const fitting = catalog.articles
    .filter(({ goods, terms }) => cates.includes(Number(goods.cateId)) && !terms.offShelf)
    .sort((a, b) => (b.goods.goodsSalesNum ?? 0) - (a.goods.goodsSalesNum ?? 0));
  // Fewer than eight matches give a shorter row, and none gives an empty list.
  return { caseName, list: fitting.slice(0, 8).map(card) };
}

/** What the home page is made of. */
const paths: Paths = {
  'POST /showcase/appIndex': anyone(
    ({ shop }): AppIndexPageConfig => ({
      APP_INDEX_BANNER_IMG: {
        list: ['mixer-0', 'pipe-1', 'solar-2', 'cement-3'].map((name) => ({ imgUrl: `${shop.baseUrl}/pic/banner-${name}.png` })),
      },
      APP_INDEX_FLOOR1: floor(shop, '热销商砼', [1206, 1207, 1208]),
      APP_INDEX_FLOOR2: floor(shop, '水泥与掺合料', [1192, 1193, 1194]),
      APP_INDEX_FLOOR3: floor(shop, '砂石骨料', [1196, 1197]),
      APP_INDEX_FLOOR4: floor(shop, '钢材管材', [1231, 1232, 1214, 1317]),
      APP_INDEX_FLOOR5: floor(shop, '防水与涂料', [1213, 1322]),
      APP_INDEX_FLOOR6: { caseName: '金融服务', list: [] },
      APP_INDEX_FLOOR7: { caseName: '保险服务', list: [] },
      APP_INDEX_FLOOR8: floor(shop, '清洁能源', [1262, 1263, 1266, 1267]),
    }),
  ),
  // The client cuts news of more than 18 characters.
  'GET /showcase/appCarousel': anyone(
    (): AppCarousel => ({
      buyerName: ['中基建设订购混凝土 1200 方', '恒远路桥订购散装水泥 300 吨', '华北城建签约全年砂石供应'],
      companyInfoList: stores.slice(0, 4).map((store) => `${store.name} 已入驻平台`),
      project_customers: ['滨河新区一期主体结构封顶', '京雄高速辅路项目完成首次浇筑'],
    }),
  ),
};

/** Figures of the platform, shown on the data tab. */
const dataPaths: Paths = {
  'GET /appData/searchTopTen': anyone((): string[] => stores.map((store) => store.company)),
  'GET /appData/searchSummary': anyone((): PlatformSummary => ({ supplier: 1286, project: 3472, user: 25918 })),
};

export default { paths, dataPaths } satisfies Area;
