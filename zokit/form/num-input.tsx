import { useEffect, useRef, useState, type ReactNode } from 'react';
import { Keyboard, StyleSheet, Text, TextInput, View, type StyleProp, type ViewStyle } from 'react-native';

import { isIOS, theme } from '../../core/layout';
import { tip } from '../../core/msg';
import { keepCaret } from '../../platform/caret';
import { cleanNumber } from './clean';
import { DialogCard } from '../overlay/dialog';
import { FirstField } from '../overlay/first-field';
import { dropEdit, holdEdit, noteCorrection } from './edits';
import { Icon } from '../basic/icon';
import { Overlay } from '../overlay/overlay';
import { Touch } from '../basic/touch';

export interface NumInputDelayProps {
  value?: number;
  min?: number;
  /** Typed counts above it become it. */
  max?: number;
  /** The count cannot be changed at all. */
  disableNumberInput?: boolean;
  disableAdd?: boolean;
  disableSubtraction?: boolean;
  /** Shown under the stepper. */
  error?: string;
  unit?: string | null;
  /** Called at once for every accepted change. */
  onChange?: (count: number) => void;
  /** Called with the count that the buyer has settled on. */
  onDelayChange?: (count: number) => void;
  /** Called on every press of plus before anything else, also on one that does nothing: there it can say why. */
  onAddClick?: (disabled: boolean, next: number) => void;
}

export interface NumInputProps extends NumInputDelayProps {
  /** Quiet milliseconds before `onDelayChange`. */
  timeout?: number;
  /** Opens the quantity dialog at the first drawing. */
  showModal?: boolean;
}

interface Typed {
  count: number;
  /** What the field shows. */
  text: string;
}

/**
 * The whole number that a typed text begins with, at most `most`. A fraction stays in sight, though it counts for
 * nothing: without its point, the next digit would make 125 of 12.5.
 */
const readCount = (typed: string, most: number): Typed => {
  const [, whole = '', fraction = ''] = /^(\d*)([.。]\d*)?/.exec(cleanNumber(typed))!;
  const count = Math.min(Number(whole), most);
  const text = `${count}${fraction}`;
  if (text !== typed) keepCaret();
  return { count, text };
};

/** Says so if only a part of what was typed counts. */
const isWhole = ({ count, text }: Typed): boolean => {
  const isAll = text === String(count);
  if (!isAll) tip('数量只能是整数');
  return isAll;
};

function useStepper(props: NumInputDelayProps, timeout: number, onStep?: () => void) {
  const { disableNumberInput, disableAdd, disableSubtraction } = props;
  // Back-ends also send counts as texts.
  const [value, min, max] = [Number(props.value ?? 0), Number(props.min ?? 0), Number(props.max ?? 99999)];
  const [count, setCount] = useState(value);
  const [seen, setSeen] = useState(props);
  // A new props object means that the owner has redrawn: then its count wins, but not on the stepper's own redraw.
  if (seen !== props) {
    setSeen(props);
    if (count !== value) setCount(value);
  }
  const now = useRef({ count, props });
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => {
    now.current = { count, props };
  });
  useEffect(() => () => clearTimeout(timer.current), []);

  const show = (next: number) => {
    now.current.count = next;
    setCount(next);
  };
  const settle = () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => now.current.props.onDelayChange?.(now.current.count), timeout);
  };
  const step = (by: 1 | -1) => {
    onStep?.();
    settle();
    show(now.current.count + by);
    props.onChange?.(now.current.count);
  };
  const canSubtract = () => !disableNumberInput && !disableSubtraction && now.current.count > min;
  const canAdd = () => !disableNumberInput && !disableAdd && now.current.count < max;

  return {
    count,
    now,
    show,
    settle,
    min,
    max,
    subtract: () => {
      if (canSubtract()) step(-1);
    },
    add: () => {
      const refused = !canAdd();
      props.onAddClick?.(refused, now.current.count + 1);
      if (!refused) step(1);
    },
    noSubtract: disableNumberInput || disableSubtraction || count <= min,
    noAdd: disableNumberInput || disableAdd || count >= max,
    tellsWhy: !!props.onAddClick,
  };
}

interface FrameProps {
  stepper: ReturnType<typeof useStepper>;
  unit?: string | null;
  error?: string;
  children: ReactNode;
}

const Frame = ({ stepper, unit, error, children }: FrameProps) => (
  <View style={{ alignItems: 'flex-end' }}>
    <View style={styles.row}>
      <Touch
        countsAll
        aria-label="减少"
        reach={10}
        disabled={stepper.noSubtract}
        onPress={stepper.subtract}
        style={[styles.round, styles.minus]}
      >
        <Icon name="remove" size={18} color={stepper.noSubtract ? theme.color.textDisabled : theme.color.text} />
      </Touch>
      {children}
      <Touch
        countsAll
        aria-label="增加"
        reach={10}
        disabled={stepper.noAdd && !stepper.tellsWhy}
        onPress={stepper.add}
        style={[styles.round, { backgroundColor: stepper.noAdd ? theme.color.fill : theme.color.main }]}
      >
        <Icon name="add" size={18} color={stepper.noAdd ? theme.color.textDisabled : theme.color.onMain} />
      </Touch>
      {unit ? <Text style={styles.unit}>{unit}</Text> : null}
    </View>
    {error ? (
      <Text allowFontScaling={false} style={styles.error}>
        {error}
      </Text>
    ) : null}
  </View>
);

/** The longest count that the dialog takes, whatever the maximum is. */
const MOST_TYPED = 99999;

/** Stepper for a quantity. A press on the count opens a dialog to type it. */
export const NumInput = (props: NumInputProps) => {
  const { timeout = 200, showModal = false, disableNumberInput, onChange, unit, error } = props;
  const stepper = useStepper(props, timeout);
  const { count, show, settle, max } = stepper;
  const start = (): Typed => ({ count, text: String(count) });
  /** Becomes the count with "确认" only. */
  const [typed, setTyped] = useState(showModal ? start : undefined);
  const close = () => setTyped(undefined);
  const confirm = () => {
    if (!typed) return;
    if (!typed.count) return tip('数量不能为0');
    isWhole(typed);
    show(typed.count);
    settle();
    close();
    onChange?.(typed.count);
  };

  return (
    <Frame stepper={stepper} unit={unit} error={error}>
      <Touch
        aria-label={`数量 ${count}`}
        disabled={disableNumberInput}
        onPress={() => setTyped(start())}
        style={[styles.middle, styles.tall]}
      >
        <Text style={[styles.count, disableNumberInput && styles.off]}>{count}</Text>
      </Touch>
      <Overlay visible={!!typed} place="center" label="修改数量" maskCloses={false} onClose={close}>
        <DialogCard
          title="修改数量"
          buttons={[
            { text: '关闭', onPress: close },
            { text: '确认', onPress: confirm },
          ]}
        >
          <FirstField
            selectTextOnFocus
            aria-label="数量"
            value={typed?.text}
            onChangeText={(text) => setTyped(readCount(text, Math.min(max, MOST_TYPED)))}
            onSubmitEditing={confirm}
            keyboardType="numeric"
            style={styles.field}
          />
        </DialogCard>
      </Overlay>
    </Frame>
  );
};

export interface TypedInPlaceProps extends NumInputDelayProps {
  /** Called with what has been typed so far, which doesn't count yet. An owner who redraws hands it back as `value`. */
  onTyping?: (count: number) => void;
}

/** Stepper whose count is typed in place. */
export const NumInputDelay = (props: TypedInPlaceProps) => {
  const { disableNumberInput, unit, error } = props;
  const [draft, setDraft] = useState<Typed>();
  const hidden = useRef<{ remove: () => void }>(undefined);
  // After a step, the count typed before it is out of date.
  const stepper = useStepper(props, 200, () => {
    hidden.current?.remove();
    setDraft(undefined);
  });
  const { count, now, show, min, max } = stepper;
  /** A button has asked for the count before the field lost focus, which then has nothing more to tell. */
  const delivered = useRef(false);

  const finish = () => {
    setDraft(undefined);
    if (draft?.count === now.current.count && !isWhole(draft)) noteCorrection();
    if (now.current.count < min) {
      noteCorrection();
      show(min);
      now.current.props.onChange?.(min);
    }
    now.current.props.onDelayChange?.(now.current.count);
  };
  const latest = useRef(finish);
  useEffect(() => {
    latest.current = finish;
  });
  const [deliver] = useState(() => () => {
    hidden.current?.remove();
    delivered.current = true;
    latest.current();
  });
  useEffect(
    () => () => {
      hidden.current?.remove();
      dropEdit(deliver);
    },
    [deliver],
  );

  const edit = (text: string) => {
    const read = readCount(text, max);
    setDraft(read);
    show(read.count);
    props.onTyping?.(read.count);
    delivered.current = false;
    holdEdit(deliver);
    hidden.current?.remove();
    hidden.current = Keyboard.addListener('keyboardDidHide', () => {
      hidden.current?.remove();
      now.current.props.onDelayChange?.(read.count);
    });
  };

  return (
    <Frame stepper={stepper} unit={unit} error={error}>
      <TextInput
        selectTextOnFocus
        aria-label="数量"
        value={draft?.count === count ? draft.text : String(count)}
        editable={!disableNumberInput}
        onChangeText={edit}
        onBlur={() => {
          dropEdit(deliver);
          if (!delivered.current) finish();
          delivered.current = false;
        }}
        keyboardType={isIOS ? 'number-pad' : 'numeric'}
        style={[styles.middle, styles.count, styles.inline, disableNumberInput && styles.off]}
      />
    </Frame>
  );
};

export interface AddCartProps {
  skuId?: string;
  /** True unless the owner says otherwise. */
  disableAdd?: boolean;
  spuAddCartFunc?: (skuId: string) => void;
  style?: StyleProp<ViewStyle>;
}

/** Round plus button that hands a goods to the owner's add-to-list action. */
export const AddCart = ({ skuId = '', disableAdd = true, spuAddCartFunc, style }: AddCartProps) => (
  <Touch
    aria-label="加入购物车"
    reach={10}
    disabled={disableAdd}
    onPress={() => spuAddCartFunc?.(skuId)}
    style={[styles.round, { backgroundColor: disableAdd ? theme.color.textDisabled : theme.color.main }, style]}
  >
    <Icon name="add" size={18} color={theme.color.onMain} />
  </Touch>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  round: { width: 24, height: 24, alignItems: 'center', justifyContent: 'center', borderRadius: 12 },
  minus: { borderWidth: 1, borderColor: theme.color.line, backgroundColor: theme.color.card },
  // Above the buttons, which can be pressed beyond their edges, but not here.
  middle: { zIndex: 1, minWidth: 44, height: 28, paddingHorizontal: theme.space.xs, justifyContent: 'center' },
  tall: { height: theme.touch, marginVertical: (28 - theme.touch) / 2 },
  count: { fontSize: theme.font.md, textAlign: 'center', color: theme.color.text, fontVariant: ['tabular-nums'] },
  inline: {
    width: 56,
    // As high as the phone's letters are large.
    height: undefined,
    minHeight: 28,
    marginHorizontal: 6,
    paddingVertical: 0,
    outlineStyle: 'solid', outlineWidth: 0,
    borderRadius: theme.radius.sm,
    backgroundColor: theme.color.fill,
  },
  off: { color: theme.color.textDisabled },
  unit: { marginLeft: theme.space.sm, fontSize: theme.font.md, color: theme.color.textSecond },
  error: { marginTop: theme.space.xs, fontSize: theme.font.sm, color: theme.color.price },
  field: {
    height: theme.touch,
    borderRadius: theme.radius.md,
    backgroundColor: theme.color.fill,
    fontSize: theme.font.xl,
    textAlign: 'center',
    color: theme.color.text,
    outlineStyle: 'solid', outlineWidth: 0,
  },
});
