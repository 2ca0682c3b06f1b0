import type { Shelf } from './shelf';

/** Cement works, quarry, steel trade, pipes, admixtures, waterproofing and walls. */
export const materials: readonly Shelf[] = [
  {
    store: 1004, cate: 1192, unit: '吨', picture: 'cement', stock: 5200,
    rows: [
      [
        'P·O 42.5 普通硅酸盐水泥 袋装', [405, 412], '袋重:50kg 25kg',
        { wholesale: true, min: 5, steps: [[1, 1], [50, 0.97], [200, 0.94]], special: 'sharedSteps' },
      ],
      ['P·O 42.5 普通硅酸盐水泥 散装', 382, undefined, { min: 30, special: 'minimum', picture: 'powder' }],
      ['P·O 42.5R 早强水泥 散装', 398, undefined, { min: 30, picture: 'powder' }],
      ['P·O 52.5 高强水泥 散装', 446, undefined, { min: 30, picture: 'powder' }],
      ['P·C 42.5 复合硅酸盐水泥 袋装', 372, '袋重:50kg 25kg'],
      ['M 32.5 砌筑水泥 袋装', 325, undefined, { flash: 0.8 }],
      ['白色硅酸盐水泥 32.5 袋装', 780, '白度:87度 90度', { colour: '浅灰' }],
      ['P·MH 42.5 中热水泥', 468, undefined, { negotiable: true, special: 'negotiable', picture: 'powder' }],
    ],
  },
  {
    store: 1004, cate: 1193, unit: '吨', picture: 'powder', stock: 2600,
    rows: [
      ['I级粉煤灰 散装', 168],
      ['II级粉煤灰 散装', 122],
      ['II级粉煤灰 袋装', 150, undefined, { picture: 'cement' }],
    ],
  },
  {
    store: 1004, cate: 1194, unit: '吨', picture: 'powder', stock: 2600,
    rows: [
      ['S95 矿渣微粉 散装', 252],
      ['S105 矿渣微粉 散装', 298],
      ['S75 矿渣微粉 散装', 205, undefined, { stock: 0 }],
    ],
  },
  {
    store: 1005, cate: 1196, unit: '吨', picture: 'sand', stock: 12000,
    rows: [
      ['机制砂 中砂', 72, undefined, { steps: [[1, 1], [100, 0.95], [500, 0.9]], special: 'stepsWithoutSpecs' }],
      ['水洗机制砂 细度2.6', 86, undefined, { flash: 0.8 }],
      ['天然河砂', [128, 118], '粗细:中砂 细砂', { stock: 20, min: 60, special: 'minimumAboveStock' }],
      ['再生砂', 45],
      ['石英砂 20-40目', 320, undefined, { points: 200, special: 'points' }],
    ],
  },
  {
    store: 1005, cate: 1197, unit: '吨', picture: 'gravel', stock: 18000,
    rows: [
      ['机制碎石', [76, 78, 74, 70], '粒径:5-10mm 10-20mm 5-25mm 16-31.5mm', { special: 'oneSpec' }],
      ['水洗玄武岩碎石', [112, 108], '粒径:5-10mm 10-15mm'],
      ['天然卵石 园林铺装', [260, 240], '粒径:2-4cm 3-5cm'],
      ['再生骨料', 38, '粒径:0-10mm 10-31.5mm'],
      ['级配碎石 路基专用', 58, undefined, { wholesale: true, min: 30, steps: [[1, 1], [200, 0.95], [1000, 0.9]] }],
    ],
  },
  {
    store: 1006, cate: 1231, unit: '吨', picture: 'rebar', stock: 860, enterprise: 0.97,
    rows: [
      [
        'HRB400E 抗震螺纹钢', [3620, 3480, 3450, 3430, 3440, 3510], '直径:Φ10 Φ12 Φ16 Φ20 Φ25 Φ32',
        { wholesale: true, ownSteps: true, steps: [[1, 1], [20, 0.985], [100, 0.97]], special: 'ownSteps' },
      ],
      ['HRB500E 抗震螺纹钢', [3860, 3790, 3780], '直径:Φ16 Φ20 Φ25'],
      ['HRB400E 盘螺', [3590, 3560], '直径:Φ8 Φ10', { special: 'enterprise', picture: 'coil' }],
      ['HPB300 高线盘圆', [3520, 3500], '直径:Φ6.5 Φ8', { picture: 'coil' }],
      ['冷轧带肋钢筋网片', 4350, '网孔:100×100 150×150 200×200', { picture: 'mesh', enterprise: undefined, commission: 0.02 }],
    ],
  },
  {
    store: 1006, cate: 1232, unit: '吨', picture: 'beam', stock: 420, enterprise: 0.98,
    rows: [
      ['Q235B 工字钢', [3690, 3680, 3720], '型号:16# 20a# 25a#'],
      ['Q235B 槽钢', [3650, 3640], '型号:10# 14a#'],
      ['Q355B H型钢', [3780, 3790, 3820], '规格:200×200 300×150 400×200'],
      ['Q235B 镀锌方管', 4280, '规格:40×40 60×60 100×100', { picture: 'tube', enterprise: undefined, commission: 0.015 }],
      ['Q235B 花纹钢板', 3880, '厚度:4mm 6mm', { stock: 0, special: 'outOfStock', picture: 'sheet' }],
    ],
  },
  {
    store: 1007, cate: 1214, unit: '米', picture: 'pipe', stock: 30000, commission: 0.06,
    rows: [
      ['PP-R 冷热给水管', [4.6, 7.2, 11.5, 18.8], '规格:DN20 DN25 DN32 DN40|颜色:白色 绿色', { special: 'distribution' }],
      ['PE100 给水管 1.6MPa', [6.8, 15.6, 28.5, 62], '规格:DN32 DN50 DN75 DN110', { video: 'missing', group: [3, 0.88], colour: '黑色' }],
      ['304不锈钢薄壁给水管', [28, 39, 52], '规格:DN15 DN20 DN25', { commission: 0, group: [2, 0.9], colour: '浅灰' }],
      ['铝塑复合管', 8.9, '规格:1216 1620', { commission: 0, flash: 0.7, colour: '米白' }],
      ['球墨铸铁给水管 K9', [138, 196, 262], '规格:DN100 DN150 DN200', { commission: 0, negotiable: true, colour: '深灰' }],
    ],
  },
  {
    store: 1007, cate: 1317, unit: '米', picture: 'pipe', stock: 24000,
    rows: [
      [
        'PVC-U 排水管', [8.2, 13.6, 24.5, 46], '规格:DN50 DN75 DN110 DN160|颜色:白色 灰色',
        { wholesale: true, min: 10, without: 'DN160 灰色', special: 'wholesale' },
      ],
      ['PVC-U 螺旋消音排水管', [18.5, 33], '规格:DN75 DN110', { group: [4, 0.85], colour: '白色' }],
      ['HDPE 双壁波纹管 SN8', [48, 72, 118, 196], '规格:DN200 DN300 DN400 DN500', { wholesale: true, group: [3, 0.84], colour: '黑色' }],
      ['HDPE 同层排水管', [16, 29], '规格:DN50 DN110', { group: [2, 0.92, 'quiet'], colour: '黑色' }],
      ['柔性铸铁排水管', [62, 85], '规格:DN75 DN100', { offShelf: true, special: 'offShelf', colour: '深灰' }],
    ],
  },
  {
    store: 1008, cate: 1221, unit: '吨', picture: 'barrel', stock: 260,
    rows: [
      ['聚羧酸高性能减水剂 液体', [2350, 4680], '固含量:20% 40%|类型:标准型 缓凝型', { video: 'goods', special: 'twoSpecs' }],
      ['聚羧酸减水剂 粉体', 9800, undefined, { picture: 'cement' }],
      ['萘系高效减水剂 粉体', 3150, undefined, { picture: 'cement' }],
      ['聚羧酸保坍母液 液体', 5200, undefined, { sale: 'booking', special: 'booking' }],
    ],
  },
  {
    store: 1008, cate: 1222, unit: '吨', picture: 'barrel', stock: 180,
    rows: [
      ['HEA 混凝土膨胀剂', 860, undefined, { picture: 'cement' }],
      ['无碱液体速凝剂', 2280],
      ['混凝土防冻剂 -15℃', 1480, undefined, { sale: 'deposit', special: 'deposit' }],
      ['混凝土引气剂', 6200, undefined, { flash: 0.88 }],
      ['水性脱模剂 200kg桶装', 980, undefined, { unit: '桶', flash: 0.75, special: 'flashSale' }],
      ['混凝土养护剂', 1150, '包装规格:25kg 200kg', { sale: 'booking', saleOfFirst: true }],
    ],
  },
  {
    store: 1008, cate: 1213, unit: '卷', picture: 'roll', stock: 5200,
    rows: [
      ['SBS 改性沥青防水卷材', [186, 232], '厚度:3mm 4mm', { group: [3, 0.86], line: 1.2, special: 'groupBuy' }],
      ['自粘聚合物防水卷材', [158, 198], '厚度:1.5mm 2mm', { stock: 0 }],
      ['高分子 TPO 防水卷材', 560, undefined, { max: 20, special: 'limited' }],
      ['SBS 耐根穿刺防水卷材', 318, undefined, { group: [8, 0.78] }],
    ],
  },
  {
    store: 1008, cate: 1322, unit: '桶', picture: 'paint', stock: 2400,
    rows: [
      ['外墙弹性乳胶漆 20kg', 328, '颜色:米白 浅灰 砖红', { group: [2, 0.9] }],
      ['内墙抗菌乳胶漆 18L', 298, '颜色:白色 浅灰', { flash: 0.85 }],
      ['环氧地坪漆 25kg', 465, '颜色:中灰 草绿 天蓝', { special: 'pointsOffer' }],
      ['JS 聚合物防水涂料 20kg', 156, undefined, { special: 'noSpec', colour: '深灰' }],
    ],
  },
  {
    store: 1005, cate: 1256, unit: '块', picture: 'brick', colour: '砖红', stock: 90000, min: 1000,
    rows: [
      ['页岩烧结多孔砖 240×115×90', 0.86],
      ['混凝土实心砖 240×115×53', 0.42, undefined, { colour: '灰色' }],
      ['仿石透水砖 200×100×60', 1.65, '颜色:浅灰 砖红 米黄'],
    ],
  },
  {
    store: 1005, cate: 1257, unit: '方', picture: 'block', stock: 1600,
    rows: [
      ['蒸压加气混凝土砌块 B06', 248, '厚度:100mm 200mm'],
      ['轻集料混凝土小型空心砌块', 235, undefined, { flash: 0.85 }],
    ],
  },
];
