import { memo, useEffect, useRef, useState } from 'react';
// Quick taps turn a wheel on, row by row.
// eslint-disable-next-line no-restricted-imports
import { Pressable, ScrollView, Text, View, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';

import { isWeb, theme } from '../../core/layout';

export type PickValue = string | number;

export interface Column<V extends PickValue> {
  /** For screen readers. */
  name: string;
  options: readonly { readonly value: V; readonly label: string }[];
  value: V | undefined;
}

const ROW = theme.touch;
const VISIBLE = 5;
export const wheelHeight = ROW * VISIBLE;
/** A wheel that has not moved for this long has come to rest. */
const REST = 120;
/** Width of a text in letters of the common size; figures and Latin letters are narrow. */
const lettersOf = (text: string) => [...text].reduce((sum, letter) => sum + (letter < '\u2000' ? 0.6 : 1), 0);
const edges = Array.from({ length: (VISIBLE - 1) / 2 });

interface RowProps {
  id: string;
  row: number;
  label: string;
  /** Letters that fit on a line of the common size. */
  room: number;
  selected: boolean;
  onPress: (row: number) => void;
}

const Row = memo(({ id, row, label, room, selected, onPress }: RowProps) => {
  const fits = lettersOf(label) <= room;
  return (
    <Pressable
      id={id}
      role="option"
      aria-selected={selected}
      tabIndex={-1}
      onPress={() => onPress(row)}
      style={{ height: ROW, justifyContent: 'center', alignItems: 'center', paddingHorizontal: theme.space.xs }}
    >
      <Text
        allowFontScaling={false}
        numberOfLines={2}
        style={{
          textAlign: 'center',
          fontSize: fits ? theme.font.lg : theme.font.sm,
          lineHeight: fits ? 22 : 16,
          fontWeight: selected ? '600' : '400',
          color: selected ? theme.color.text : theme.color.textThird,
        }}
      >
        {label}
      </Text>
    </Pressable>
  );
});
Row.displayName = 'Row';

interface WheelProps<V extends PickValue> {
  id: string;
  column: Column<V>;
  /** Points that the column has in width. */
  width: number;
  /** The row in the middle; not `rested` while the wheel still rolls. */
  onTurn: (value: V, rested: boolean) => void;
  onEnter: () => void;
  autoFocus?: boolean;
}

/** One column of a picker: a list that rolls under a marked middle. Rows can be pressed, and arrow keys turn it. */
export const Wheel = <V extends PickValue>({ id, column, width, onTurn, onEnter, autoFocus }: WheelProps<V>) => {
  const { name, options, value } = column;
  const chosen = Math.max(0, options.findIndex((option) => option.value === value));
  const [middle, setMiddle] = useState(chosen);
  const [start] = useState({ x: 0, y: chosen * ROW });
  const list = useRef<ScrollView>(null);
  const box = useRef<View>(null);
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);
  /** The row the list stands at or is on its own way to, and the options it belongs to. */
  const at = useRef({ row: isWeb ? -1 : chosen, options, moving: false });

  useEffect(() => {
    if (at.current.row === chosen && at.current.options === options) return;
    const animated = at.current.row >= 0 && at.current.options === options;
    clearTimeout(rest.current);
    at.current = { row: chosen, options, moving: animated };
    setMiddle(chosen);
    list.current?.scrollTo({ y: chosen * ROW, animated });
  }, [chosen, options]);
  useEffect(() => {
    if (autoFocus && isWeb) box.current?.focus();
    return () => clearTimeout(rest.current);
  }, [autoFocus]);

  const turnTo = (row: number) => {
    const option = options[row];
    if (option) onTurn(option.value, true);
  };
  const press = useRef(turnTo);
  const [onPress] = useState(() => (row: number) => press.current(row));
  useEffect(() => {
    press.current = turnTo;
  });

  const onScroll = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
    const row = Math.min(Math.max(Math.round(event.nativeEvent.contentOffset.y / ROW), 0), options.length - 1);
    const option = options[row];
    if (!option) return;
    clearTimeout(rest.current);
    rest.current = setTimeout(() => {
      at.current = { row, options, moving: false };
      setMiddle(row);
      onTurn(option.value, true);
    }, REST);
    if (at.current.moving) return;
    setMiddle(row);
    onTurn(option.value, false);
  };

  // What only a browser knows, and the native types therefore don't.
  const browser = {
    role: (isWeb ? 'listbox' : 'list') as 'list',
    onKeyDown: (event: { key: string; preventDefault: () => void }) => {
      const step = { ArrowDown: 1, ArrowUp: -1, PageDown: VISIBLE, PageUp: -VISIBLE }[event.key];
      if (step) turnTo(Math.min(Math.max(chosen + step, 0), options.length - 1));
      else if (event.key === 'Enter') onEnter();
      else return;
      event.preventDefault();
    },
    'aria-activedescendant': `${id}-${middle}`,
  };
  const room = (width - 2 * theme.space.xs) / theme.font.lg;

  return (
    <View
      ref={box}
      aria-label={name}
      tabIndex={0}
      style={{ flex: 1, height: wheelHeight, outlineColor: theme.color.main, borderRadius: theme.radius.md }}
      {...browser}
    >
      <ScrollView
        ref={list}
        nestedScrollEnabled
        showsVerticalScrollIndicator={false}
        contentOffset={start}
        // In a browser "paging" means resting at a child's edge, which is what the interval does on phones.
        pagingEnabled={isWeb}
        snapToInterval={isWeb ? undefined : ROW}
        decelerationRate="fast"
        scrollEventThrottle={16}
        onScroll={onScroll}
        onTouchStart={() => (at.current.moving = false)}
        tabIndex={-1}
      >
        {edges.map((_, row) => (
          <View key={`top${row}`} style={{ height: ROW }} />
        ))}
        {options.map((option, row) => (
          <Row
            key={option.value}
            id={`${id}-${row}`}
            row={row}
            label={option.label}
            room={room}
            selected={row === middle}
            onPress={onPress}
          />
        ))}
        {edges.map((_, row) => (
          <View key={`end${row}`} style={{ height: ROW }} />
        ))}
      </ScrollView>
    </View>
  );
};
