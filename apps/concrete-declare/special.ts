import type { Id } from '../../api/client';
import { NO_SETTING, settingType, type ConcreteSettingVO, type DeclareOrderRequest } from '../../api/declarations/records';
import { settingsOf } from '../../api/declarations/rules';
import { sameId } from '../../api/ids';

/** Properties of which one value can be chosen. */
export const grades = [
  { field: 'drought', label: '早强', type: settingType.drought },
  { field: 'stone', label: '细石', type: settingType.stone },
  { field: 'alkali', label: '低碱', type: settingType.alkali },
] as const;
type Grade = (typeof grades)[number]['field'];

/** Choices in the sheet; the declaration has them once they are confirmed. */
export type Special = { readonly [G in Grade]: Id } & {
  /** Ids of further requirements as they were chosen, and the one for no choice, which counts as one. */
  readonly others: readonly string[];
};

const NONE = String(NO_SETTING);
/** With the one for no choice. */
const MOST = 6;

const textOf = (value: Id | null | undefined): string => String(value ?? '');
const holds = (value: Id): number => (value !== '' && !sameId(value, NO_SETTING) ? 1 : 0);

/** What the declaration has, as far as it can still be chosen. */
export function specialOf(declaration: DeclareOrderRequest, settings: readonly ConcreteSettingVO[]): Special {
  const chosen = grades.map(({ field, type }): [Grade, Id] => {
    const value = declaration[field];
    return [field, settingsOf(settings, type).some(({ settingId }) => sameId(settingId, value)) ? value! : ''];
  });
  const stored = textOf(declaration.specialRequire).split(',');
  const others = settingsOf(settings, settingType.other).map(({ settingId }) => String(settingId));
  return { ...(Object.fromEntries(chosen) as Record<Grade, Id>), others: [...others.filter((id) => stored.includes(id) && id !== NONE), NONE] };
}

/** Chooses a value, or takes it back. Nothing when that would be too many. */
export function withGrade(special: Special, field: Grade, settingId: Id): Special | undefined {
  const besides = grades.reduce((sum, grade) => sum + (grade.field === field ? 0 : holds(special[grade.field])), special.others.length);
  if (besides >= MOST) return undefined;
  return { ...special, [field]: sameId(special[field], settingId) ? NO_SETTING : settingId };
}

export function withOther(special: Special, settingId: Id): Special | undefined {
  const id = String(settingId);
  if (special.others.includes(id)) return { ...special, others: special.others.filter((other) => other !== id) };
  const all = grades.reduce((sum, { field }) => sum + holds(special[field]), special.others.length);
  return all >= MOST ? undefined : { ...special, others: [...special.others, id] };
}

/** The fields of the declaration that the choices fill. Names stand in the order of display. */
export function fieldsOf({ others, ...chosen }: Special, settings: readonly ConcreteSettingVO[]): Partial<DeclareOrderRequest> {
  const names = settingsOf(settings, settingType.other).filter(({ settingId }) => others.includes(String(settingId)));
  return { ...chosen, specialRequire: others.join(','), specialRequireName: names.map(({ settingValue }) => settingValue).join(',') };
}
