/*
 * Builds the materials that a shop starts with from two tables, one for goods and one for
 * promotions. Both go through the same mapping, which turns drawing names into addresses under the
 * shop's `baseUrl` and looks up the goods in its catalog. The two types differ in how their
 * pictures are packed into the one `matter` string: a comma-separated list for goods, JSON for
 * promotions.
 */
import dayjs from 'dayjs';

import { matterType, type DistributionGoodsMatterVO } from '../../../api/distribution/performance';
import type { Shop } from '../../shop';

interface Seed {
  /** The goods it is about, if it is about one. */
  goods?: string;
  /** Drawings of the shop; a promotion's second one is laid over the first. */
  pictures: readonly (string | readonly [large: string, small: string])[];
  text: string;
  /**
   * The count to start from; the recommendation route adds to it.
   */
  shared: number;
}

/**
 * The place in the table sets both id and date, so a new entry at the top renumbers the ones below
 * and makes each three days older.
 */
const recommendations: readonly Seed[] = [
  {
    goods: '搅拌主机耐磨衬板',
    pictures: ['liner-1', 'detail-liner-1', 'site1-liner-1', 'mixer-4'],
    text: '搅拌站老板都懂：衬板一停机，损失按小时算！\n\n· 高铬合金，耐磨寿命比普通衬板长一倍\n· 适配主流双卧轴主机，尺寸下单前可核对\n· 现货当天发，江浙沪次日到\n· 随箱附螺栓和安装图\n· 不合适七天可退\n\n库存不多，需要的老板直接下单，也可以私信我要尺寸表。',
    shared: 326,
  },
  { goods: 'PP-R 冷热给水管', pictures: ['pipe-8', 'site0-pipe-8', 'site1-pipe-2'], text: '家装水管别省这点钱！PP-R 冷热通用，十年质保，整箱更划算。', shared: 218 },
  {
    goods: '切割环',
    pictures: ['ring-0', 'detail-ring-0', 'plate-0', 'detail-plate-0', 'site0-ring-0', 'site1-plate-0', 'site2-pump-4', 'pump-1', 'hose-2'],
    text: '泵车保养季到了，切割环和眼镜板建议成套更换。\n九张图看懂磨损到什么程度该换：间隙超过 2 毫米就会漏浆，泵送压力上不去，油耗还会涨。\n手把手教你量，量完照着型号下单就行。',
    shared: 187,
  },
  { goods: '46号抗磨液压油 18L', pictures: ['barrel-6'], text: '液压油两千小时一换，泵车挖机都能用。18L 一桶，送到工地。', shared: 95 },
  // The second picture is gone from the storage.
  { goods: '混凝土活塞 Φ230', pictures: ['piston-6', 'gone', 'site2-piston-6'], text: '聚氨酯活塞，耐磨不掉渣，一对起发。', shared: 64 },
  { goods: 'C30 细石混凝土', pictures: ['mixer-2', 'pump-3'], text: 'C30 细石混凝土，地坪找平专用。站点就近发车，最快两小时到现场，少量也送。', shared: 152 },
  { goods: '硬质合金眼镜板', pictures: ['plate-0', 'site3-plate-0'], text: '硬质合金堆焊，一块顶三块。', shared: 41 },
  { goods: 'PE100 给水管 1.6MPa', pictures: ['pipe-15', 'detail-pipe-15', 'site0-pipe-15', 'site2-pipe-15'], text: '市政给水用 PE100，1.6MPa 足压，盘管直管都有，提供检测报告。', shared: 73 },
  { goods: '双卧轴搅拌臂', pictures: ['arm-4', 'detail-arm-4', 'site1-arm-4'], text: '搅拌臂整套换新，出料更匀，电流降下来了。老客户复购第一名！', shared: 58 },
  { goods: '履带挖掘机 按台班', pictures: ['digger-1', 'digger-2', 'digger-3'], text: '挖机按台班租，带师傅，进场前先看现场，不跑冤枉路。', shared: 120 },
  { goods: '混凝土抗渗性能检测', pictures: ['paper-1'], text: '抗渗检测，CMA 报告，取样到出报告全程可查。', shared: 17 },
  { goods: '粉料仓除尘滤芯', pictures: ['powder-1', 'powder-2'], text: '环保检查前，先把滤芯换了。', shared: 33 },
];

/**
 * Pictures must be pairs here, because `asPromotion` reads the two places of each; a plain string
 * would yield its first two letters.
 */
const promotions: readonly Seed[] = [
  {
    pictures: [['offer-mixer-1', 'logo-1'], ['offer-pipe-2', 'logo-1'], ['offer-cement-3', 'logo-1']],
    text: '建材节开场！水泥、管材、泵车配件一次买齐，满额立减，送货到工地。\n活动只有三天，转给你身边正在施工的朋友。',
    shared: 512,
  },
  { pictures: [['offer-pump-2', 'logo-2'], ['offer-pump-1', '']], text: '新客首单立减，搅拌站、项目部都能用。', shared: 260 },
  { goods: '搅拌主机耐磨衬板', pictures: [['offer-liner-4', 'logo-3']], text: '备件年框计划：签约锁价，随用随发。', shared: 88 },
];

/** One every few days, the newest first. */
export function seeds({ catalog, baseUrl }: Shop): DistributionGoodsMatterVO[] {
  // An empty name stays empty, which is how a promotion goes without a second picture; otherwise
  // it would become an address with no drawing in it.
  const address = (drawing: string) => drawing && `${baseUrl}/pic/${drawing}.png`;
  // Ids count from 1 with three digits, and the dates go back 1, 4, 7 days and so on. Goods that
  // the catalog does not have leave `goodsInfo` undefined, and the material is listed all the
  // same.
  const listed = (all: readonly Seed[], type: DistributionGoodsMatterVO['matterType']) =>
    all.map(({ goods, pictures, text, shared }, place): DistributionGoodsMatterVO => {
      // A function, so that it runs only for promotions, whose pictures are pairs.
      const asPromotion = () => JSON.stringify(pictures.map((picture) => ({ imgSrc: address(picture[0]!), linkSrc: address(picture[1]!) })));
      return {
        id: `SC${type}${String(place + 1).padStart(3, '0')}`,
        matterType: type,
        matter: type === matterType.promotion ? asPromotion() : pictures.map((picture) => address(String(picture))).join(','),
        recommend: text,
        recommendNum: shared,
        updateTime: dayjs().subtract(place * 3 + 1, 'day').format('YYYY-MM-DD HH:mm:ss'),
        goodsInfo: catalog.articles.find((article) => article.goods.goodsName === goods)?.goodsInfos[0],
      };
    });
  // Dates start afresh with the promotions, so the order by time holds within each type.
  return [...listed(recommendations, matterType.goods), ...listed(promotions, matterType.promotion)];
}
