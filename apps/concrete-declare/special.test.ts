import type { ConcreteSettingVO } from '../../api/declarations/records';
import { fieldsOf, specialOf, withGrade, withOther, type Special } from './special';

const setting = (settingType: ConcreteSettingVO['settingType'], settingId: number, sort = settingId): ConcreteSettingVO => ({ settingType, settingId, settingValue: `值${settingId}`, sort });
const settings = [setting(3, 31), setting(3, 32), setting(6, 61), setting(7, 71), ...[12, 13, 14, 15, 16].map((id) => setting(8, id)), setting(8, 11, 99)];
const none: Special = { drought: '', stone: '', alkali: '', others: ['2024'] };

test('the sheet opens with what can still be chosen, and no choice writes the one for none', () => {
  const stored = specialOf({ orderCode: 'O1', drought: '31', stone: 99, alkali: 2024, specialRequire: '13,2024,12,77' }, settings);
  expect(stored).toEqual({ drought: '31', stone: '', alkali: '', others: ['12', '13', '2024'] });
  expect(specialOf({ orderCode: 'O1' }, settings)).toEqual(none);
  expect(fieldsOf(none, settings)).toEqual({ drought: '', stone: '', alkali: '', specialRequire: '2024', specialRequireName: '' });
});

test('further requirements keep the order of tapping, their names that of the settings', () => {
  const chosen = [11, 14, 12, 14].reduce((special, id) => withOther(special, id)!, none);
  expect(fieldsOf(chosen, settings)).toMatchObject({ specialRequire: '2024,11,12', specialRequireName: '值12,值11' });
});

test('five choices are the most; a grade among them can be switched and taken back', () => {
  const four = [12, 13, 14, 15].reduce((special, id) => withOther(special, id)!, none);
  const full = withGrade(four, 'drought', 31)!;
  expect([withGrade(full, 'alkali', 71), withOther(full, 16)]).toEqual([undefined, undefined]);
  expect(withGrade(full, 'drought', 32)!.drought).toBe(32);
  expect(withGrade(full, 'drought', '31')!.drought).toBe(2024);
  expect(withOther(full, '15')!.others).toEqual(['2024', '12', '13', '14']);
});
