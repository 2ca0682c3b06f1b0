import { useState, useSyncExternalStore, type ReactNode } from 'react';
import { Alert as SystemAlert, ScrollView, StyleSheet, Text, View } from 'react-native';

import { isWeb, screenHeight, theme } from '../../core/layout';
import { onceLeft } from '../../core/pages';
import { FirstField } from './first-field';
import { Overlay } from './overlay';
import { Touch } from '../basic/touch';

export interface DialogButton {
  text: string;
  disabled?: boolean;
  onPress?: () => void;
}

interface DialogCardProps {
  title?: string;
  text?: string;
  /** In order; the last one is the main one. */
  buttons: readonly DialogButton[];
  children?: ReactNode;
}

/** The white card of every dialog. Goes into an `Overlay`. */
export const DialogCard = ({ title, text, buttons, children }: DialogCardProps) => {
  const inRow = buttons.length < 3;
  return (
    <View style={styles.card}>
      <ScrollView
        style={{ maxHeight: screenHeight * 0.6, flexGrow: 0 }}
        contentContainerStyle={{ padding: theme.space.xl, gap: theme.space.md }}
        keyboardShouldPersistTaps="handled"
      >
        {title ? (
          <Text role="heading" aria-level={2} style={[styles.text, { fontSize: theme.font.title, fontWeight: '600' }]}>
            {title}
          </Text>
        ) : null}
        {text ? <Text style={[styles.text, title ? { color: theme.color.textSecond } : null]}>{text}</Text> : null}
        {children}
      </ScrollView>
      <View style={{ flexDirection: inRow ? 'row' : 'column' }}>
        {buttons.map((button, index) => (
          <Touch
            key={index}
            disabled={button.disabled}
            onPress={button.onPress}
            style={[styles.button, inRow && styles.beside, inRow && index > 0 && styles.ruled]}
          >
            <Text
              numberOfLines={1}
              style={{
                fontSize: theme.font.lg,
                color: button.disabled ? theme.color.textDisabled : index === buttons.length - 1 ? theme.color.main : theme.color.textSecond,
              }}
            >
              {button.text}
            </Text>
          </Touch>
        ))}
      </View>
    </View>
  );
};

interface Question {
  /** Tells it from the others; given by `ask`. */
  id: number;
  title?: string;
  text?: string;
  buttons: readonly { text: string; onPress?: (typed: string) => void }[];
  /** Asks for a text too. */
  field?: { start?: string; placeholder?: string; secret?: boolean };
  /** For the back button, which otherwise presses the first one. */
  onBack?: () => void;
  /** Another page has come on top: the question has gone with its own. */
  onLeft?: () => void;
}

let questions: readonly Question[] = [];
let asked = 0;
let redraw: (() => void) | undefined;

const setQuestions = (next: readonly Question[]) => {
  questions = next;
  redraw?.();
};

/** Puts a question to the user, after those still waiting for their answer. It goes with the page that it was asked on. */
export function ask(question: Omit<Question, 'id'>): void {
  const id = (asked += 1);
  const drop = () => setQuestions(questions.filter((other) => other.id !== id));
  const stop = onceLeft(() => {
    drop();
    question.onLeft?.();
  });
  const answerBy = (act?: (typed: string) => void) => (typed = '') => {
    stop();
    drop();
    act?.(typed);
  };
  const buttons = question.buttons.map(({ text, onPress }) => ({ text, onPress: answerBy(onPress) }));
  setQuestions([...questions, { ...question, id, buttons, onBack: question.onBack && answerBy(question.onBack) }]);
}

const QuestionDialog = ({ question }: { question: Question }) => {
  const { title, text, buttons, field, onBack } = question;
  const [typed, setTyped] = useState(field?.start ?? '');
  const answers = buttons.map(({ text: answer, onPress }) => ({ text: answer, onPress: () => onPress?.(typed) }));
  return (
    <Overlay visible place="center" label={title || text} maskCloses={false} onClose={onBack ?? answers[0]?.onPress}>
      <DialogCard title={title} text={text} buttons={answers}>
        {field ? (
          <FirstField
            aria-label={title}
            value={typed}
            onChangeText={setTyped}
            placeholder={field.placeholder}
            placeholderTextColor={theme.color.textThird}
            secureTextEntry={field.secret}
            style={styles.field}
          />
        ) : null}
      </DialogCard>
    </Overlay>
  );
};

/**
 * Draws the questions of `ask`; mounted once, at the root. Mounts an overlay only for an open question: the last one
 * mounted lies on top of all others.
 */
export const DialogHost = () => {
  const [question] = useSyncExternalStore(
    (changed) => {
      redraw = changed;
      return () => (redraw = undefined);
    },
    () => questions,
  );
  return question ? <QuestionDialog key={question.id} question={question} /> : null;
};

export interface ConfirmOptions {
  title?: string;
  text?: string;
  okText?: string;
  okFn?: () => void;
  /** Without it there is only the confirming button. */
  cancelText?: string;
  /** Runs too once another page is on top: no answer may meet what is out of sight. */
  cancelFn?: () => void;
  /** For a browser's back button. A phone's does nothing while a dialog is open. */
  onBack?: () => void;
}

/** Asks a question in a dialog; the answer comes through `okFn` and `cancelFn`. */
export const Confirm = ({ title, text, okText = '确定', okFn, cancelText, cancelFn, onBack }: ConfirmOptions): void => {
  let isLeft = false;
  // A system dialog can't be taken back.
  onceLeft(() => (isLeft = true));
  const ok = { text: okText, onPress: () => (isLeft ? cancelFn : okFn)?.() };
  const cancel = cancelText ? { text: cancelText, style: 'cancel' as const, onPress: () => cancelFn?.() } : undefined;
  const buttons = cancel ? [cancel, ok] : [ok];
  // A browser has no system dialog that fits, and React Native's does nothing there.
  if (isWeb) ask({ title, text, buttons, onBack, onLeft: cancelFn });
  else SystemAlert.alert(title ?? '', text, buttons);
};

export interface AlertOptions {
  title?: string;
  text?: string;
  fnText?: string;
  fn?: () => void;
  onBack?: () => void;
}

/** Tells something in a dialog with one button. */
export const Alert = ({ title, text, fnText, fn, onBack }: AlertOptions): void =>
  Confirm({ title, text, okText: fnText, okFn: fn, onBack });

const styles = StyleSheet.create({
  card: {
    alignSelf: 'center',
    width: '80%',
    maxWidth: 320,
    overflow: 'hidden',
    borderRadius: theme.radius.lg,
    backgroundColor: theme.color.card,
  },
  text: { textAlign: 'center', fontSize: theme.font.lg, lineHeight: 24, color: theme.color.text },
  beside: { flex: 1 },
  ruled: { borderLeftWidth: StyleSheet.hairlineWidth },
  button: {
    minHeight: 48,
    paddingHorizontal: theme.space.sm,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: theme.color.line,
  },
  field: {
    height: theme.touch,
    paddingHorizontal: theme.space.md,
    borderRadius: theme.radius.md,
    backgroundColor: theme.color.fill,
    fontSize: theme.font.lg,
    color: theme.color.text,
    outlineStyle: 'solid', outlineWidth: 0,
  },
});
