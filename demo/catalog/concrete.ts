/*
 * Describes the shelves of concrete and mortar as plain data. A shelf names its store, category
 * and common terms, and each row gives a name, a price, a specification text and, where needed,
 * terms of its own that override the shelf's. Shelves that differ only by strength get their rows
 * from `byGrade`.
 */
import type { Row, Shelf } from './shelf';

/** By strength, the ones asked for most first. */
const grades = [30, 25, 35, 40, 20, 45, 50, 15, 55, 60, 10];
/**
 * Three slumps by two ways of pouring, so six SKUs for each goods that uses it.
 */
const placing = '坍落度:120±30mm 160±30mm 180±30mm|浇筑方式:自卸 泵送';

/**
 * Adds 3 for each point of strength and 2 more for each point above 45: from 315, C30 costs 405
 * and C50 costs 315 + 150 + 10 = 475.
 */
const byGrade = (name: (grade: string) => string, from: number, specs = placing): Row[] =>
  grades.map((grade) => [name(`C${grade}`), from + grade * 3 + Math.max(0, grade - 45) * 2, specs]);

/**
 * A row without specifications becomes a single SKU. One that only needs terms passes undefined in
 * their place, like the last: its `group: [3, 0.9]` offers 1150 to a group of three at 1035.
 */
export const concrete: readonly Shelf[] = [
  { store: 1001, cate: 1206, unit: '方', picture: 'mixer', stock: 6000, rows: byGrade((grade) => `${grade} 商品混凝土`, 315) },
  {
    store: 1002, cate: 1206, unit: '方', picture: 'pump', stock: 3000,
    rows: byGrade((grade) => `${grade} 泵送混凝土`, 308, '坍落度:160±30mm 180±30mm 200±30mm'),
  },
  { store: 1003, cate: 1206, unit: '方', picture: 'mixer', stock: 4000, rows: byGrade((grade) => `${grade} 低碳混凝土`, 326) },
  {
    store: 1001, cate: 1207, unit: '方', picture: 'mixer', stock: 1500,
    rows: [
      ['C30 P6抗渗混凝土', 438, placing],
      ['C35 P8抗渗混凝土', 462, placing],
      ['C30 细石混凝土', 446, placing, { commission: 0.03 }],
      ['C40 早强混凝土', 498, '龄期:3天 7天'],
      ['C60 自密实混凝土', 655, '扩展度:600±50mm 650±50mm'],
      ['C80 超高性能混凝土', 1680, '纤维:钢纤维 有机纤维', { negotiable: true }],
    ],
  },
  {
    store: 1003, cate: 1208, unit: '方', picture: 'pump', stock: 800,
    rows: [
      ['C20 彩色透水混凝土', 560, '颜色:砖红 深灰 草绿'],
      ['C25 露骨料透水混凝土', 720, '骨料:石英石 河卵石'],
      ['C30 清水混凝土', 588],
    ],
  },
  {
    store: 1002, cate: 1210, unit: '吨', picture: 'cement', stock: 900,
    rows: [
      ['M5 预拌砌筑砂浆', 255, '供货:干混 湿拌'],
      ['M7.5 预拌砌筑砂浆', 268, '供货:干混 湿拌'],
      ['M10 预拌砌筑砂浆', 282, '供货:干混 湿拌'],
    ],
  },
  {
    store: 1002, cate: 1211, unit: '吨', picture: 'cement', stock: 900,
    rows: [
      ['M10 预拌抹灰砂浆', 296, '供货:干混 湿拌'],
      ['M15 预拌抹灰砂浆', 312, '供货:干混 湿拌'],
    ],
  },
  {
    store: 1002, cate: 1212, unit: '吨', picture: 'powder', stock: 600,
    rows: [
      ['M20 预拌地面砂浆', 328, '供货:干混 湿拌'],
      ['M20 自流平地面砂浆', 1150, undefined, { group: [3, 0.9] }],
    ],
  },
];
