/*
 * Pins how declaration rules read codes that arrive as numbers or as text, and what they give for
 * unknown ones.
 */
import type { ConcreteSettingVO } from './records';
import { arePricesShown, declareStateText, isDeclarationOpen, settingsOf, settingText } from './rules';

// 0 finds the empty first entry of the state table and 10 lies past its end; both must read
// undefined.
test.each<[unknown, unknown, boolean]>([
  [1, '待审核', true],
  ['9', '待审核', true],
  ['3', '待生产', false],
  [0, undefined, false],
  [10, undefined, false],
  [undefined, undefined, false],
])('status %s reads %s', (status, text, isOpen) => {
  expect(declareStateText(status as number)).toBe(text);
  expect(isDeclarationOpen({ status: status as number })).toBe(isOpen);
});

test('settings come by kind in their order, and name what a declaration holds', () => {
  const settings: ConcreteSettingVO[] = [
    { settingId: 7, settingType: '2', settingValue: '180±20', sort: 2 },
    { settingId: 6, settingType: 2, settingValue: '160±20', sort: 1 },
    { settingId: 2024, settingType: 3, settingValue: '无' },
  ];
  expect(settingsOf(settings, 2).map(({ settingId }) => settingId)).toEqual([6, 7]);
  // '7' matches the numeric id 7; 2024 is found, but its value "无" is blanked; 5 and undefined
  // match nothing.
  expect(['7', 2024, 5, undefined].map((id) => settingText(settings, id))).toEqual(['180±20', '', '', '']);
  expect(arePricesShown(settings)).toBe(false);
  expect(arePricesShown([{ settingId: 1, settingType: 4, settingValue: 'true' }])).toBe(true);
});
