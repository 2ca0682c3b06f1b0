/*
 * Supplies the demo catalog with two exports: a hand-written list of shelves and one generated
 * shelf of bolts, both built once when the module loads. Terms set on a shelf hold for its rows
 * until a row states its own in fourth place, so the 混凝土拖泵 is let by the 月 on a shelf that counts
 * in 台班. Places in a row are fixed, hence the undefined where a row has terms but no specs. A list
 * of prices pairs with the values of the first spec by position: 2200, 2800 and 3600 belong to
 * 37米, 47米 and 56米, so both must change together.
 */
import { FASTENERS } from './categories';
import type { Row, Shelf } from './shelf';

/** Testing, leasing, clean energy and spare parts. */
export const services: readonly Shelf[] = [
  {
    store: 1010, cate: 1272, unit: '组', picture: 'tester', stock: 999,
    rows: [
      ['混凝土试块抗压强度检测', 60, '龄期:7天 28天', { special: 'testing' }],
      ['混凝土抗渗性能检测', 480, '等级:P6 P8 P10', { commission: 0.1 }],
      ['混凝土配合比设计与验证', 1800],
      ['砂浆试块抗压强度检测', 55],
    ],
  },
  {
    store: 1010, cate: 1273, unit: '组', picture: 'tester', stock: 999,
    rows: [
      ['水泥物理性能检测', 380, '项目:安定性 强度 全套'],
      ['骨料级配与含泥量检测', 260],
      ['外加剂匀质性检测', 650],
      ['防水卷材性能检测', 720],
    ],
  },
  {
    store: 1010, cate: 1274, unit: '组', picture: 'tester', stock: 999,
    rows: [
      ['钢筋力学性能检测', 120, '直径:≤Φ16 >Φ16'],
      ['钢筋焊接接头检测', 150],
    ],
  },
  {
    store: 1010, cate: 1276, unit: '组', picture: 'tester', stock: 200,
    rows: [
      ['混凝土回弹法强度检测', 35],
      ['基桩低应变完整性检测', 90, undefined, { negotiable: true }],
    ],
  },
  { store: 1010, cate: 1277, unit: '组', picture: 'tester', stock: 200, rows: [['室内环境空气质量检测', 260]] },
  {
    store: 1009, cate: 1282, unit: '台班', picture: 'pump', stock: 12,
    rows: [
      ['混凝土臂架泵车 按台班', [2200, 2800, 3600], '臂长:37米 47米 56米'],
      ['混凝土车载泵 按台班', 1500],
      ['混凝土拖泵 月租', 16000, '功率:90kW 132kW', { unit: '月' }],
    ],
  },
  {
    store: 1009, cate: 1283, unit: '天', picture: 'mixer', stock: 30,
    rows: [
      ['混凝土搅拌运输车 日租', [950, 1150], '容积:10方 14方'],
      ['纯电动搅拌运输车 月租', 24000, undefined, { unit: '月' }],
    ],
  },
  {
    store: 1009, cate: 1286, unit: '台班', picture: 'digger', stock: 16,
    rows: [
      ['履带挖掘机 按台班', [1100, 1500, 2100], '吨位:6吨 13吨 21吨', { commission: 0.04 }],
      ['轮式装载机 按台班', 900, undefined, { picture: 'loader' }],
      ['小型挖掘机 日租', 650, undefined, { unit: '天' }],
    ],
  },
  {
    store: 1009, cate: 1287, unit: '吨', picture: 'scaffold', stock: 800,
    rows: [
      ['盘扣式脚手架 月租', 165],
      ['铝合金模板 月租', 38, undefined, { unit: '平方米', picture: 'panel' }],
      ['移动登高架 日租', 30, undefined, { unit: '套' }],
    ],
  },
  {
    store: 1011, cate: 1262, unit: '块', picture: 'solar', stock: 8600,
    rows: [
      ['单晶双面光伏组件', [398, 428, 455], '功率:550W 585W 620W', { steps: [[1, 1], [36, 0.96], [720, 0.92]], ownSteps: true }],
      ['全黑户用光伏组件 430W', 345, undefined, { flash: 0.86 }],
      ['光伏彩钢瓦夹具', 6.8, undefined, { unit: '个', picture: 'clip' }],
    ],
  },
  {
    store: 1011, cate: 1263, unit: '台', picture: 'charger', stock: 320,
    rows: [
      ['组串式光伏逆变器', [9800, 16800], '功率:50kW 110kW', { picture: 'inverter' }],
      ['户用并网逆变器 10kW', 2680, undefined, { picture: 'inverter' }],
    ],
  },
  {
    store: 1011, cate: 1266, unit: '台', picture: 'charger', stock: 260,
    rows: [
      ['7kW 家用交流充电桩', 1280, '线长:5米 7米', { sale: 'snapUp', special: 'snapUp' }],
      ['60kW 直流快充桩', 22800, undefined, { sale: 'waiting', special: 'waiting' }],
      ['120kW 双枪直流快充桩', 38500, undefined, { sale: 'appointment', special: 'appointment' }],
      ['180kW 重卡充电桩', 56800, undefined, { negotiable: true }],
    ],
  },
  {
    store: 1011, cate: 1267, unit: '套', picture: 'charger', stock: 24,
    rows: [
      ['工商业储能柜 215kWh', 168000, undefined, { negotiable: true, picture: 'cabinet' }],
      ['移动储能电源 5kWh', 8800, undefined, { flash: 0.9, picture: 'battery' }],
    ],
  },
  {
    store: 1012, cate: 1292, unit: '件', picture: 'gear', stock: 2200, wholesale: true, commission: 0.05,
    rows: [
      ['搅拌主机耐磨衬板', [86, 98], '位置:弧衬板 侧衬板|材质:高铬铸铁 合金钢', { picture: 'liner' }],
      ['双卧轴搅拌臂', 320, '机型:2方 3方', { picture: 'arm' }],
      ['搅拌叶片', 145, '方向:左旋 右旋', { picture: 'blade' }],
      ['粉料仓除尘滤芯', 118, undefined, { group: [2, 0.9], picture: 'filter' }],
    ],
  },
  {
    store: 1012, cate: 1293, unit: '桶', picture: 'barrel', stock: 640, commission: 0.08,
    rows: [
      ['46号抗磨液压油 18L', 265, undefined, { group: [3, 0.85] }],
      ['搅拌车减速机齿轮油 18L', 298],
      ['集中润滑脂 15kg', 185, undefined, { group: [2, 0.9] }],
    ],
  },
  {
    store: 1012, cate: 1296, unit: '根', picture: 'pipe', stock: 3200,
    rows: [
      ['125泵车耐磨直管', [480, 320], '长度:3米 2米', { wholesale: true, colour: '中灰' }],
      ['125泵车耐磨弯管', 168, '角度:45° 90°', { flash: 0.75, picture: 'elbow' }],
      ['125泵管卡箍', 26, undefined, { group: [6, 0.8], picture: 'clamp' }],
    ],
  },
  {
    store: 1012, cate: 1297, unit: '件', picture: 'gear', stock: 860, commission: 0.1,
    rows: [
      ['硬质合金眼镜板', 1280, undefined, { group: [3, 0.87, 'over'], picture: 'plate' }],
      ['切割环', 420, undefined, { group: [5, 0.8], picture: 'ring' }],
      ['混凝土活塞 Φ230', 165, undefined, { stock: 6, picture: 'piston' }],
      ['泵车末端软管 3米', 360, undefined, { group: [3, 0.88], video: 'goods', picture: 'hose' }],
    ],
  },
];

/**
 * Thread diameters in millimetres, the number after the M. One more size adds 210 rows, for 5
 * grades, 3 kinds and 14 lengths, and a repeated one would give rows with the same name.
 */
const sizes = [6, 8, 10, 12, 14, 16, 20, 24, 30, 36];
/**
 * Lengths in millimetres, combined with every size, even the short ones with M36. One more length
 * adds 150 rows.
 */
const lengths = [20, 25, 30, 35, 40, 45, 50, 60, 70, 80, 100, 120, 140, 160];
/**
 * Crosses 5 grades, 3 kinds, 10 sizes and 14 lengths into 2100 rows, with the length changing
 * fastest and the grade slowest. The position of a grade enters the price, so reordering the
 * grades reprices them: 4.8级 M6×20 gives 36 × 20 × 2 × 0.02 = 28.8, rounded up to 29 and divided
 * to 0.29, while A2-70不锈钢 has the factor 6 and costs 0.87. The kind does not matter. The Row
 * annotation keeps each pair a tuple, where a plain array would not fit the shelf.
 */
const bolts = ['4.8级', '8.8级', '10.9级', '12.9级', 'A2-70不锈钢'].flatMap((grade, strength) =>
  ['外六角螺栓', '内六角螺钉', '双头螺柱'].flatMap((kind) =>
    sizes.flatMap((size) =>
      lengths.map((length): Row => [`${grade}${kind} M${size}×${length}`, Math.ceil(size * size * length * (strength + 2) * 0.02) / 100]),
    ),
  ),
);

/**
 * Kept apart from the services list, so whoever wants the whole catalog has to take both. The rows
 * carry only a name and a price, which leaves unit, picture and stock to the shelf: each of the
 * 2100 goods has 50000 pieces.
 */
export const fasteners: Shelf = { store: 1012, cate: FASTENERS, unit: '个', picture: 'bolt', stock: 50000, rows: bolts };
