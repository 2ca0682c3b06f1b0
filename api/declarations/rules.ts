import type { Id } from '../client';
import { sameId } from '../ids';
import {
  pourType,
  settingType,
  type ConcreteSettingVO,
  type DeclareOrderVO,
  type PourType,
  type SettingType,
  type TransportPlanVO,
} from './records';

const states = ['', '待审核', '等待配比', '待生产', '生产', '完工', '作废', '驳回', '取消', '待审核'] as const;

/** Of `status`; undefined for an unknown one. */
export const declareStateText = (status: Id | undefined): string | undefined => states[Number(status)] || undefined;

/** The buyer may still change and cancel the declaration. */
export const isDeclarationOpen = ({ status }: Pick<DeclareOrderVO, 'status'>): boolean => sameId(status, 1) || sameId(status, 9);

export const pourTypeText: Readonly<Record<PourType, string>> = {
  [pourType.pump]: '泵送',
  [pourType.dump]: '自卸',
  [pourType.crane]: '塔吊',
};

/** The values of one property of the concrete, in the order of display. */
export const settingsOf = (settings: readonly ConcreteSettingVO[] | undefined, type: SettingType): ConcreteSettingVO[] =>
  (settings ?? []).filter((setting) => sameId(setting.settingType, type)).sort((a, b) => (a.sort ?? 0) - (b.sort ?? 0));

/** Text of a setting in a summary; empty for an unknown one and for "无". */
export function settingText(settings: readonly ConcreteSettingVO[] | undefined, settingId: Id | null | undefined): string {
  const text = settings?.find((setting) => sameId(setting.settingId, settingId))?.settingValue ?? '';
  return text === '无' ? '' : text;
}

const properties = {
  impermeability: settingType.impermeability,
  slump: settingType.slump,
  drought: settingType.drought,
  stone: settingType.stone,
  alkali: settingType.alkali,
  pumpTruckModel: settingType.pumpTruckModel,
} as const;
type Property = keyof typeof properties;
type Words = 'specDetails' | 'remark' | 'specialRequireName' | 'swell' | 'antifreeze';
type Told<K extends keyof DeclareOrderVO> = { readonly [F in K]?: DeclareOrderVO[F] | null };

/** Text of a property that a declaration names by its setting; empty for none and for "无". */
export const propertyText = <P extends Property>(settings: readonly ConcreteSettingVO[], declaration: Told<P>, property: P): string =>
  settingText(settingsOf(settings, properties[property]), declaration[property]);

/** What a declaration says of the concrete, in one line without blanks: each page tells it in an order of its own. */
export const pourSummary = (settings: readonly ConcreteSettingVO[], declaration: Told<Property | Words>, parts: readonly (Property | Words)[]): string =>
  parts
    .map((part) => (part in properties ? propertyText(settings, declaration, part as Property) : (declaration[part] ?? '')))
    .join('')
    .replace(/\s/g, '');

/** The shop shows prices of declared goods. */
export const arePricesShown = (settings: readonly ConcreteSettingVO[] | undefined): boolean =>
  settings?.find((setting) => sameId(setting.settingType, settingType.showPrice))?.settingValue === 'true';

/** Empty until the truck has left. */
export function truckStateText({ driverStartTime, driverEndTime }: Pick<TransportPlanVO, 'driverStartTime' | 'driverEndTime'>): string {
  if (!driverStartTime) return '';
  return driverEndTime ? '到达' : '运输中';
}
