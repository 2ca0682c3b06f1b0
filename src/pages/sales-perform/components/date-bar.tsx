/*
 * Lets a distributor choose the days whose sales are shown: the last 7, the last 30, or a calendar
 * month from a menu. The bar and the menu are separate components, drawn in different places, and
 * share monthFlag in the page's state: the bar toggles it, the menu shows by it. Opening or
 * closing the menu only sets that flag, while a choice goes through an action that also asks for
 * new figures.
 */
import { StyleSheet, Text, View } from 'react-native';

import { dateCycle } from '../../../../api/distribution/performance';
import { theme } from '../../../../core/layout';
import { useBackPress } from '../../../../core/page';
import { Icon } from '../../../../zokit/basic/icon';
import { Touch } from '../../../../zokit/basic/touch';
import { useActions, usePage } from '../actions';

interface ChoiceProps {
  text: string;
  isChosen: boolean;
  onPress: () => void;
}

/**
 * The line under the text is drawn either way and just gets its colour when chosen. Being
 * positioned absolutely, it takes no room from the text.
 */
const Choice = ({ text, isChosen, onPress }: ChoiceProps) => (
  <Touch role="radio" aria-checked={isChosen} onPress={onPress} style={styles.choice}>
    <Text allowFontScaling={false} style={[styles.text, isChosen && styles.chosen]}>
      {text}
    </Text>
    <View style={[styles.line, isChosen && { backgroundColor: theme.color.main }]} />
  </Touch>
);

/** The days that are shown: the last ones, or those of a month. */
export const SalesDateBar = () => {
  // At most one of the three looks chosen. A month sets dateTab to dateCycle.month, so neither
  // radio is checked and the pill shows the month, such as 2026年2月. Choosing 7 or 30 days sets
  // month back to null, and the pill reads 自然月 again.
  const { dateTab, month, monthFlag } = usePage(({ main }) => main);
  const { changeRange, init } = useActions();
  return (
    <View style={styles.bar}>
      <Choice text="最近7天" isChosen={dateTab === dateCycle.last7Days} onPress={() => void changeRange(dateCycle.last7Days)} />
      <Choice text="最近30天" isChosen={dateTab === dateCycle.last30Days} onPress={() => void changeRange(dateCycle.last30Days)} />
      <Touch aria-expanded={monthFlag} onPress={() => init({ main: { monthFlag: !monthFlag } })} style={styles.pill}>
        <Text allowFontScaling={false} style={styles.pillText}>
          {month?.value ?? '自然月'}
        </Text>
        <Icon name={monthFlag ? 'caret-up' : 'caret-down'} size={10} color={theme.color.textSecond} />
      </Touch>
    </View>
  );
};

/** Lies over the figures, right below what opens it. */
export const SalesMonthDropDown = () => {
  const { monthFlag, monthData, month } = usePage(({ main }) => ({ monthFlag: main.monthFlag, monthData: main.monthData, month: main.month }));
  // An option needs no call to close: changeMonth sets monthFlag to false along with the month.
  const { changeMonth, init } = useActions();
  const close = () => init({ main: { monthFlag: false } });
  // The result tells whether there was a menu to close, so a press with the menu shut isn't
  // claimed here. The hook has to stay above the early return below, since React needs the same
  // hooks in the same order at every render.
  useBackPress(() => {
    if (monthFlag) close();
    return monthFlag;
  });
  if (!monthFlag) return null;
  // The invisible layer comes first, so the menu lies on top of it and gets its own presses. A
  // press beside the menu lands on the layer and closes it. It fills just the parent that holds
  // the figures, which leaves the date bar within reach.
  return (
    <>
      <Touch aria-label="关闭菜单" activeOpacity={1} onPress={close} style={StyleSheet.absoluteFill} />
      <View role="menu" style={styles.menu}>
        {monthData.map((option) => (
          <Touch key={option.value} role="menuitem" onPress={() => void changeMonth(option)} style={styles.option}>
            <Text allowFontScaling={false} style={[styles.pillText, option.value === month?.value && styles.chosen]}>
              {option.value}
            </Text>
          </Touch>
        ))}
      </View>
    </>
  );
};

/**
 * The pill's radius of 15 is half its height of 30, which rounds its ends fully, and the automatic
 * left margin pushes it to the far side of the bar.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.lg,
    height: theme.touch,
    paddingHorizontal: theme.space.lg,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: theme.color.line,
    backgroundColor: theme.color.card,
  },
  choice: { height: theme.touch, justifyContent: 'center' },
  text: { fontSize: theme.font.md, color: theme.color.textSecond },
  chosen: { fontWeight: '600', color: theme.color.main },
  line: { position: 'absolute', right: 0, bottom: 6, left: 0, height: 2, borderRadius: 1 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: theme.space.xs,
    minWidth: 104,
    height: 30,
    marginLeft: 'auto',
    paddingHorizontal: theme.space.md,
    borderWidth: 1,
    borderRadius: 15,
    borderColor: theme.color.textDisabled,
  },
  pillText: { fontSize: theme.font.sm, color: theme.color.text },
  menu: {
    position: 'absolute',
    top: theme.space.xs,
    right: theme.space.lg,
    minWidth: 112,
    paddingVertical: theme.space.xs,
    borderRadius: theme.radius.md,
    backgroundColor: theme.color.card,
    boxShadow: '0 4px 16px rgba(0,0,0,0.18)',
  },
  option: { height: theme.touch, alignItems: 'center', justifyContent: 'center' },
});
