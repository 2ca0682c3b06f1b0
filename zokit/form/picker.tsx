import { Fragment, cloneElement, useId, useRef, useState, type ReactElement, type ReactNode } from 'react';
import { Keyboard, Text, View } from 'react-native';

import { screenWidth, theme } from '../../core/layout';
import { shopDate } from '../../core/shop-date';
import { dateOf, momentOf, shopNow, type Time } from '../../core/shop-time';
import { Overlay } from '../overlay/overlay';
import { useBottomSpace } from '../page/safe-area';
import { Touch } from '../basic/touch';
import { Wheel, wheelHeight, type Column, type PickValue } from './wheel';

export type { PickValue } from './wheel';

export interface PickOption<V extends PickValue = PickValue> {
  readonly value: V;
  readonly label: string;
  /** What the next column offers while this one is chosen. */
  readonly children?: readonly PickOption<V>[];
}

/** The one child of a picker, as a `FormSelect`: it gets the press that opens the picker. */
type Trigger = ReactElement<{ onPress?: () => void; disabled?: boolean }>;

interface AroundRow {
  title?: string;
  disabled?: boolean;
  children: Trigger;
}

export interface PickerProps<V extends PickValue = PickValue> extends AroundRow {
  data: readonly PickOption<V>[];
  /** Where it opens: the chosen value, or one for each column from the left. A code matches as number and text. */
  value?: V | readonly V[] | null;
  /** In place of the columns, while `data` is still on its way. */
  standIn?: ReactNode;
  /** Names of the columns for screen readers; the title unless given. */
  columnNames?: readonly string[];
  /** Called on "确定" with the chosen value of each column. */
  onChange: (values: V[]) => void;
}

/** Columns of each kind of moment, from the year on. */
const depths = { date: 3, hour: 4, datetime: 5 } as const;
type DateMode = keyof typeof depths;

export interface DateTimePickerProps extends AroundRow {
  /** "hour" adds the hour, "datetime" the minute too. */
  mode?: DateMode;
  /** A date or its text, as "2026-03-09 08:05"; the present moment unless given. */
  value?: Date | string | null;
  minDate?: Date | string;
  maxDate?: Date | string;
  /** Called on "确定"; what was not asked for is 0: without a time of day the date is local midnight. */
  onChange: (date: Date) => void;
}

interface PanelProps<V extends PickValue> {
  title?: string;
  standIn?: ReactNode;
  value: readonly V[];
  /** The columns that go with what has been chosen so far; each says which of its options that comes to. */
  columnsOf: (chosen: readonly V[]) => readonly Column<V>[];
  /** Called whenever a wheel comes to rest on another option. */
  onTurn?: (values: V[]) => void;
  onConfirm: (values: V[]) => void;
  onCancel: () => void;
}

const valuesOf = <V extends PickValue>(columns: readonly Column<V>[]): V[] =>
  columns.flatMap(({ value }) => (value === undefined ? [] : [value]));

const HeadButton = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Touch
    onPress={onPress}
    style={{ height: theme.touch, justifyContent: 'center', paddingHorizontal: theme.space.lg }}
  >
    <Text allowFontScaling={false} style={{ fontSize: theme.font.md, color: theme.color.main }}>
      {text}
    </Text>
  </Touch>
);

/** The white sheet of a picker: "取消", title, "确定", and the wheels. Goes into an `Overlay`. */
export const PickerPanel = <V extends PickValue>(props: PanelProps<V>) => {
  const { title, standIn, columnsOf, onTurn, onConfirm, onCancel } = props;
  const id = useId();
  const bottom = useBottomSpace(theme.space.sm);
  const [chosen, setChosen] = useState(props.value);
  const latest = useRef(chosen);
  /** Options under the middle of wheels that still roll, by column. */
  const rolling = useRef(new Map<number, V>());
  const columns = columnsOf(chosen);
  const width = (screenWidth - 2 * theme.space.sm) / columns.length;

  const turn = (index: number, value: V, rested: boolean) => {
    if (!rested) return void rolling.current.set(index, value);
    rolling.current.delete(index);
    const before = valuesOf(columnsOf(latest.current));
    if (before[index] === value) return;
    latest.current = valuesOf(columnsOf(before.map((other, at) => (at === index ? value : other))));
    setChosen(latest.current);
    onTurn?.([...latest.current]);
  };
  const confirm = () => {
    // Pressed while a wheel rolls: what stands in the middle counts.
    for (const [index, value] of [...rolling.current]) turn(index, value, true);
    const values = valuesOf(columnsOf(latest.current));
    if (values.length) onConfirm(values);
    else onCancel();
  };

  return (
    <View
      style={{
        backgroundColor: theme.color.card,
        borderTopLeftRadius: theme.radius.lg,
        borderTopRightRadius: theme.radius.lg,
        paddingBottom: bottom,
      }}
    >
      <View
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          borderBottomWidth: 1,
          borderBottomColor: theme.color.line,
        }}
      >
        <HeadButton text="取消" onPress={onCancel} />
        <Text
          role="heading"
          aria-level={2}
          allowFontScaling={false}
          numberOfLines={1}
          style={{ flex: 1, textAlign: 'center', fontSize: theme.font.lg, fontWeight: '600', color: theme.color.text }}
        >
          {title}
        </Text>
        <HeadButton text="确定" onPress={confirm} />
      </View>
      {standIn ? (
        <View style={{ height: wheelHeight, justifyContent: 'center' }}>{standIn}</View>
      ) : (
        <View style={{ flexDirection: 'row', paddingHorizontal: theme.space.sm }}>
          <View
            style={{
              position: 'absolute',
              left: theme.space.sm,
              right: theme.space.sm,
              top: 2 * theme.touch,
              height: theme.touch,
              borderRadius: theme.radius.md,
              backgroundColor: theme.color.fill,
            }}
          />
          {columns.map((column, index) => (
            <Wheel
              key={index}
              id={`${id}${index}`}
              column={column}
              width={width}
              autoFocus={index === 0}
              onTurn={(value, rested) => turn(index, value, rested)}
              onEnter={confirm}
            />
          ))}
        </View>
      )}
    </View>
  );
};

/** Draws the row and, after a press on it, the sheet that `panel` makes. */
const PickerAround = ({
  title,
  disabled,
  children,
  panel,
}: AroundRow & { panel: (close: () => void) => ReactElement }) => {
  const [open, setOpen] = useState(false);
  const [times, setTimes] = useState(0);
  const close = () => setOpen(false);
  const press = () => {
    Keyboard.dismiss();
    setTimes(times + 1);
    setOpen(true);
  };
  return (
    <>
      {cloneElement(children, disabled ? { disabled } : { onPress: press })}
      <Overlay visible={open} label={title || '请选择'} onClose={close}>
        {/* Opened again while it slides out, it must not go on with the choice just cancelled. */}
        {open ? <Fragment key={times}>{panel(close)}</Fragment> : null}
      </Overlay>
    </>
  );
};

const columnsOfTree =
  <V extends PickValue>(data: readonly PickOption<V>[], names: readonly string[]) =>
  (chosen: readonly V[]): Column<V>[] => {
    const columns: Column<V>[] = [];
    for (let options: readonly PickOption<V>[] | undefined = data; options?.length; ) {
      const wanted = String(chosen[columns.length]);
      const option: PickOption<V> | undefined = options.find(({ value }) => String(value) === wanted) ?? options[0];
      columns.push({ name: names[columns.length] ?? names[0] ?? '请选择', options, value: option?.value });
      options = option?.children;
    }
    return columns;
  };

/** A sheet of options opened by the row inside it; options with `children` make a column for each level. */
export const Picker = <V extends PickValue>({ data, standIn, value, columnNames, onChange, ...around }: PickerProps<V>) => {
  const chosen = value === undefined || value === null ? [] : ([value].flat() as V[]);
  return (
    <PickerAround
      {...around}
      panel={(close) => (
        <PickerPanel
          title={around.title}
          standIn={standIn}
          value={chosen}
          columnsOf={columnsOfTree(data, columnNames ?? (around.title ? [around.title] : []))}
          onCancel={close}
          onConfirm={(values) => {
            close();
            onChange(values);
          }}
        />
      )}
    />
  );
};

const fields = [
  { name: '年', first: 1900, last: () => 2099 },
  { name: '月', first: 1, last: () => 12 },
  { name: '日', first: 1, last: (year = 2000, month = 1) => new Date(Date.UTC(year, month, 0)).getUTCDate() },
  { name: '时', first: 0, last: () => 23 },
  { name: '分', first: 0, last: () => 59 },
];

const partsOf = (time: Time): number[] => {
  const date = shopDate(time);
  return [date.year(), date.month() + 1, date.date(), date.hour(), date.minute()];
};

/** Kept, so that a wheel whose numbers stay the same is not filled again. */
const runs = new Map<string, Column<number>['options']>();
const run = (from: number, to: number, name: string) => {
  const key = `${from}-${to}${name}`;
  const known = runs.get(key);
  if (known) return known;
  const options = Array.from({ length: to - from + 1 }, (_, step) => ({
    value: from + step,
    label: String(from + step).padStart(2, '0') + name,
  }));
  runs.set(key, options);
  return options;
};

/** The moment that a date or its text stands for. */
export const toDate = (value: Date | string | null | undefined): Date | undefined => {
  const moment = momentOf(value);
  return Number.isNaN(moment) ? undefined : new Date(moment);
};

export interface DateRange {
  minDate?: Date | string;
  maxDate?: Date | string;
}

/** Columns from the year on, each cut to what lies between the earliest and the latest moment. */
export const dateColumns = (mode: DateMode, { minDate, maxDate }: DateRange) => {
  const latest = toDate(maxDate);
  const earliest = toDate(minDate);
  const high = latest && partsOf(latest);
  // Bounds that cross leave the latest moment as the only choice.
  const low = earliest && partsOf(latest && latest < earliest ? latest : earliest);

  return (chosen: readonly number[]): Column<number>[] => {
    const values: number[] = [];
    const at = (bound: number[] | undefined) =>
      values.every((value, index) => value === bound?.[index]) ? bound?.[values.length] : undefined;
    return fields.slice(0, depths[mode]).map(({ name, first, last }, index) => {
      const from = Math.max(first, at(low) ?? first);
      const to = Math.min(last(...values), at(high) ?? Infinity);
      const value = Math.min(Math.max(chosen[index] ?? from, from), to);
      values.push(value);
      return { name, options: run(from, to, name), value };
    });
  };
};

/** The values that `dateColumns` starts with. */
export const dateValues = (date: Date | string | null | undefined) => partsOf(toDate(date) ?? shopNow());

/** A sheet for a date, or a date with its time, opened by the row inside it. */
export const DateTimePicker = ({
  mode = 'date',
  value,
  minDate,
  maxDate,
  onChange,
  ...around
}: DateTimePickerProps) => (
  <PickerAround
    {...around}
    panel={(close) => (
      <PickerPanel
        title={around.title}
        // A time that has passed opens on now, not on its day in a later month.
        value={dateValues(momentOf(value) < momentOf(minDate) ? minDate : value)}
        columnsOf={dateColumns(mode, { minDate, maxDate })}
        onCancel={close}
        onConfirm={(values) => {
          close();
          onChange(dateOf(values));
        }}
      />
    )}
  />
);
