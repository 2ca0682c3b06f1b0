import { settingType, type ConcreteSettingVO, type SettingType } from '../../../api/declarations/records';

const values: readonly (readonly [type: SettingType, ...values: string[]])[] = [
  [settingType.other, '抗硫酸盐', '加纤维', '膨胀剂', '缓凝', '防辐射', '自密实', '大体积温控'],
  [settingType.slump, '120±20mm', '140±20mm', '160±20mm', '180±20mm', '200±20mm'],
  [settingType.impermeability, '无', 'P6', 'P8', 'P10', 'P12'],
  [settingType.drought, '3天达75%', '5天达75%', '7天达100%'],
  [settingType.showPrice, 'true'],
  [settingType.pumpTruckModel, '37米', '48米', '52米', '56米', '62米', '车载泵'],
  [settingType.stone, '5-10mm', '5-16mm'],
  [settingType.alkali, '低碱', '超低碱'],
];

/** What the concrete can be like, in no order: the newest entries come first. */
export const settings: readonly ConcreteSettingVO[] = values
  .flatMap(([type, ...texts]) => texts.map((settingValue, sort) => ({ settingId: type * 100 + sort + 1, settingType: type, settingValue, sort })))
  .reverse();

/** Id of a value, by its text. */
export function settingId(type: SettingType, text: string): number {
  const found = settings.find(({ settingType: other, settingValue }) => other === type && settingValue === text);
  if (!found) throw new Error(`No setting is called "${text}"`);
  return Number(found.settingId);
}
