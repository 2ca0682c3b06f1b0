/*
 * Builds the category tree and the filterable properties from compact text when the module loads,
 * and answers questions about them. The indentation of the outline gives each category its level
 * and parent, and the functions then walk the flat list by `parentId`. A property applies to the
 * categories listed with it and shows up for those above them too. Its ids follow from its
 * position, so a new property or value belongs at the end, or existing ids change their meaning.
 */
import type { GoodsCateVO, GoodsPropVO } from '../../api/goods/lists';

/** Category with over 2,000 goods: only lists of this very category show them, or they would bury all others. */
export const FASTENERS = 1299;

/**
 * Three levels: number, name and, on the third, a drawing. The client's home page names 1204, 1190 and 1199, and sells
 * goods of 1213, 1214, 1317 and 1322 without a demand sheet.
 */
const outline = `
1204 商砼业务
 1205 商品混凝土
  1206 普通混凝土 mixer-0
  1207 特种混凝土 mixer-2
  1208 装饰混凝土 pump-5
 1209 预拌砂浆
  1210 砌筑砂浆 cement-3
  1211 抹灰砂浆 cement-4
  1212 地面砂浆 powder-5
1190 建筑材料
 1191 胶凝材料
  1192 水泥 cement-0
  1193 粉煤灰 powder-7
  1194 矿渣微粉 powder-1
 1195 砂石骨料
  1196 建筑用砂 sand-0
  1197 碎石 gravel-0
 1220 外加剂
  1221 减水剂 barrel-1
  1222 功能外加剂 barrel-2
 1230 钢材
  1231 建筑钢筋 rebar-0
  1232 型材板材 beam-1
 1240 管材管件
  1214 给水管 pipe-2
  1317 排水管 pipe-7
 1250 防水涂料
  1213 防水卷材 roll-0
  1322 建筑涂料 paint-5
 1255 墙体材料
  1256 砌墙砖 brick-11
  1257 砌块 block-0
1199 清洁能源
 1261 光伏发电
  1262 光伏组件 solar-1
  1263 逆变器 inverter-6
 1265 充电储能
  1266 充电桩 charger-2
  1267 储能系统 cabinet-1
1270 检测服务
 1271 材料检测
  1272 混凝土检测 tester-0
  1273 原材料检测 tester-1
  1274 钢材检测 tester-5
 1275 工程检测
  1276 实体检测 tester-4
  1277 环境检测 tester-2
1280 设备租赁
 1281 混凝土设备
  1282 泵车 pump-0
  1283 搅拌运输车 mixer-6
 1285 施工设备
  1286 土方机械 digger-6
  1287 脚手架模板 scaffold-1
1290 备品备件
 1291 搅拌站配件
  1292 搅拌机配件 arm-7
  1293 油品耗材 barrel-0
 1295 泵送配件
  1296 输送管 elbow-6
  1297 易损件 ring-1
  1299 标准紧固件 bolt-7
1 默认分类`;

interface Cate {
  id: number;
  name: string;
  picture?: string;
  parentId: number;
  grade: number;
}

const cates: Cate[] = [];
for (const line of outline.trim().split('\n')) {
  // One space of indentation is one level: none gives grade 1, two give grade 3.
  const grade = line.search(/\S/) + 1;
  const [id, name, picture] = line.trim().split(' ');
  // The parent is the nearest line above with a lower grade, so a parent must precede its
  // children. For 1209, of grade 2, the search passes over 1208 to 1205 and stops at 1204. Top
  // categories get 0.
  const parentId = cates.findLast((cate) => cate.grade < grade)?.id ?? 0;
  cates.push({ id: Number(id), name: name!, picture, parentId, grade });
}

const children = (id: number): Cate[] => cates.filter((cate) => cate.parentId === id);

/** Leased by number: the others are machines, leased with a volume of work in mind. */
export const SCAFFOLDS = 1287;

export const cateName = (cateId: number): string => cates.find((cate) => cate.id === cateId)?.name ?? '';

/**
 * Gives 0 both for a top category and for an unknown one.
 */
export const parentId = (cateId: number): number => cates.find((cate) => cate.id === cateId)?.parentId ?? 0;

/** A category and all below it. */
export const withDescendants = (cateId: number): number[] => [cateId, ...children(cateId).flatMap((cate) => withDescendants(cate.id))];

/**
 * Calls itself for each child and ends at categories without any, whose list is empty. The upper
 * two levels have no drawing and so no `cateImg`.
 */
export const cateTree = (baseUrl: string, parentId = 0): GoodsCateVO[] =>
  children(parentId).map((cate) => ({
    cateId: cate.id,
    cateName: cate.name,
    cateParentId: parentId,
    cateGrade: cate.grade,
    cateImg: cate.picture && `${baseUrl}/pic/${cate.picture}.png`,
    isDefault: cate.id === 1 ? 'YES' : 'NO',
    goodsCateList: cateTree(baseUrl, cate.id),
  }));

/**
 * The values are searched for in the names of goods, so they must be spelled as they are there,
 * and none may contain a space.
 */
const properties: readonly (readonly [name: string, values: string, cateIds: readonly number[]])[] = [
  ['强度等级', 'C10 C15 C20 C25 C30 C35 C40 C45 C50 C55 C60', [1206, 1207, 1208]],
  ['生产工艺', '泵送 低碳 高性能', [1206]],
  ['砂浆强度', 'M5 M7.5 M10 M15 M20', [1210, 1211, 1212]],
  ['水泥强度', '32.5 42.5 42.5R 52.5', [1192]],
  ['包装', '袋装 散装', [1192, 1193, 1194]],
  ['等级', 'I级 II级 S75 S95 S105', [1193, 1194]],
  ['骨料来源', '机制 天然 水洗 再生', [1196, 1197]],
  ['剂型', '液体 粉体', [1221, 1222]],
  ['牌号', 'HPB300 HRB400E HRB500E Q235B Q355B', [1231, 1232]],
  ['材质', 'PP-R PE PVC-U HDPE 不锈钢 球墨铸铁 铝塑', [1214, 1317]],
  ['卷材类型', 'SBS 自粘 高分子 耐根穿刺', [1213]],
  ['使用部位', '内墙 外墙 地坪', [1322]],
  ['功率', '7kW 20kW 60kW 120kW 180kW', [1266]],
  ['检测对象', '混凝土 砂浆 水泥 骨料 外加剂 钢筋 焊接 防水卷材 室内环境 基桩', [1272, 1273, 1274, 1276, 1277]],
  ['计租方式', '台班 月租 日租', [1282, 1283, 1286, 1287]],
];

/**
 * The second property, 生产工艺, gets id 2 and its three values 201, 202 and 203. Up to 99 values fit
 * before the ids reach the next hundred.
 */
const props = properties.map(([propName, values, cateIds], index) => {
  const propId = index + 1;
  const goodsPropDetails = values.split(' ').map((detailName, i) => ({ detailId: propId * 100 + i + 1, propId, detailName }));
  return { cateIds, prop: { propId, propName, goodsPropDetails } };
});

/** Properties of the goods of a category and all below it. */
export function propsOf(cateId: number): (GoodsPropVO & Required<Pick<GoodsPropVO, 'goodsPropDetails'>>)[] {
  // For 1205 this includes 1206 to 1208, so it offers both the strength and the production method,
  // though neither names 1205 itself.
  const wanted = withDescendants(cateId);
  return props.filter(({ cateIds }) => cateIds.some((id) => wanted.includes(id))).map(({ prop }) => prop);
}
