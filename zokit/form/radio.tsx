/*
 * Draws a choice of one among options, either as wrapping cells that each carry a mark or as
 * full-width ruled lines. Neither look keeps state: which option is chosen is worked out from
 * `checked` at each render, and a press merely reports the option's id through `onCheck`. The mark
 * moves once the caller passes the new id back.
 */
import { memo } from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { screenWidth, theme } from '../../core/layout';
import { CheckMark } from './check';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';

export interface RadioOption<Id extends string | number = string | number> {
  /**
   * Doubles as the React key, so it has to be unique within a list; keys are strings, so 1 and "1"
   * would clash.
   */
  readonly id: Id;
  readonly name: string;
}

interface RadioProps<Id extends string | number> {
  data?: readonly RadioOption<Id>[];
  /** `id` of the chosen option; 1 and "1" are the same. */
  checked?: string | number | null;
  /**
   * Gets the id in its own type, not as the string used for comparing, and is called for the
   * option already chosen too.
   */
  onCheck?: (id: Id) => void;
}

export interface RadioBoxProps<Id extends string | number = string | number> extends RadioProps<Id> {
  /** When false, no option is drawn as chosen. */
  isBadge?: boolean;
  /** One option a line. */
  returnReason?: boolean;
  /** Puts a picture of the way to pay before each name; "1" is paying offline. */
  isSelectPay?: boolean;
  /** Width of an option in the flowing layout; two fit in a row unless given. */
  optionWidth?: ViewStyle['width'];
  style?: StyleProp<ViewStyle>;
}

/**
 * Null turns into "null" and matches no ordinary id, so with `checked` null nothing is chosen;
 * leaving it out brings in the default, which chooses an option with id 0 or "0".
 */
const isChosen = (id: string | number, checked: string | number | null | undefined) => String(id) === String(checked);

/**
 * On a screen 375 wide an option gets 375 / 2 - 22 = 165.5, so a pair takes 331 and leaves 44 for
 * the space around and between.
 */
const RadioBoxBase = <Id extends string | number>({
  data = [],
  checked = 0,
  onCheck,
  isBadge = true,
  returnReason = false,
  isSelectPay = false,
  optionWidth = screenWidth / 2 - 22,
  style,
}: RadioBoxProps<Id>) => (
  <View role="radiogroup" style={[!returnReason && styles.flow, style]}>
    {data.map(({ id, name }) => {
      // Without the badge the option is also announced as unchecked, but pressing it still reports
      // its id.
      const chosen = isBadge && isChosen(id, checked);
      return (
        <Touch
          key={id}
          role="radio"
          aria-label={name}
          aria-checked={chosen}
          onPress={() => onCheck?.(id)}
          style={[styles.option, !returnReason && { width: optionWidth }]}
        >
          {isSelectPay ? (
            <Icon name={String(id) === '1' ? 'receipt-outline' : 'card-outline'} size={16} color={theme.color.main} />
          ) : null}
          <Text numberOfLines={2} style={[styles.name, returnReason && styles.reason]}>
            {name}
          </Text>
          <CheckMark checked={chosen} size={18} />
        </Touch>
      );
    })}
  </View>
);

/** A choice among a few options, each with a mark. */
export const RadioBox = memo(RadioBoxBase) as typeof RadioBoxBase;

/** A choice shown as full-width lines, the chosen one ticked. */
export const RadioHook = <Id extends string | number>({ data = [], checked = '0', onCheck }: RadioProps<Id>) => (
  <View role="radiogroup" style={styles.block}>
    {data.map(({ id, name }, index) => (
      <Touch
        key={id}
        role="radio"
        aria-label={name}
        aria-checked={isChosen(id, checked)}
        onPress={() => onCheck?.(id)}
        style={[styles.line, index > 0 && styles.ruled]}
      >
        <Text allowFontScaling={false} numberOfLines={2} style={styles.name}>
          {name}
        </Text>
        {isChosen(id, checked) ? <Icon name="checkmark" size={22} color={theme.color.main} /> : null}
      </Touch>
    ))}
  </View>
);

/**
 * `block` draws the outer borders and `ruled` those between the lines, which is why the first line
 * goes without it.
 */
const styles = StyleSheet.create({
  flow: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
  option: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm, minHeight: theme.touch },
  name: { flex: 1, fontSize: theme.font.md, color: theme.color.text },
  reason: { fontSize: theme.font.sm, fontWeight: '600' },
  block: {
    marginTop: theme.space.sm,
    paddingLeft: theme.space.lg,
    backgroundColor: theme.color.card,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: theme.color.line,
  },
  line: { flexDirection: 'row', alignItems: 'center', height: 50, paddingRight: theme.space.lg },
  ruled: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: theme.color.line },
});
