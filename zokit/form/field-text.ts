import { useEffect, useRef, useState } from 'react';
import type { TextInput, TextInputProps } from 'react-native';

import { isIOS, isWeb } from '../../core/layout';
import { tip } from '../../core/msg';
import { keepCaret } from '../../platform/caret';

interface Field extends Pick<TextInputProps, 'maxLength' | 'keyboardType' | 'secureTextEntry' | 'onBlur'> {
  /** The owner's text. */
  given: string | null | undefined;
  onChange?: (text: string) => void;
  /** What of a new text the field takes. It is asked before the text is measured. */
  clean?: (text: string) => string;
}

/** Cuts the end of what was put in rather than of what stood there, and leaves no half emoji. */
function cut(next: string, before: string, length: number): string {
  const [letters, old] = [[...next], [...before]];
  let start = 0;
  while (start < old.length && letters[start] === old[start]) start += 1;
  let end = 0;
  while (end < old.length - start && letters.at(-1 - end) === old.at(-1 - end)) end += 1;
  const rest = letters.slice(letters.length - end).join('');
  return next.slice(0, length - rest.length).replace(/[\ud800-\udbff]$/, '') + rest;
}

/**
 * The text that a field shows: what was typed, until the owner redraws the field and with it passes its own text.
 * While an input method is in the middle of a word, the owner's text waits: it would tear the word apart. Answers what
 * the `TextInput` is given, which must have no `maxLength` of its own: the platform cuts without a word.
 */
export function useFieldText(props: object, { given, maxLength = Infinity, onChange, clean, ...field }: Field) {
  // Back-ends also send numbers where a text is meant.
  const own = String(given ?? '');
  const [composing, setComposing] = useState(false);
  const [text, setText] = useState(own);
  const [seen, setSeen] = useState(props);
  /** What the owner has been told, or has told. */
  const kept = useRef(own);
  const { keyboardType = 'default', secureTextEntry = false } = field;
  // A part of a number, code or e-mail address can be another one's.
  const isWords = !clean && keyboardType === 'default' && !secureTextEntry;
  // An iPhone counts the letters of a word that is still being composed. There the field may hold more than it should
  // until it is left; its owner never gets to know of that.
  const mayCompose = isIOS && isWords;
  const isOver = mayCompose && text.length > Math.max(maxLength, own.length);
  // A new props object means that the owner has redrawn.
  if (seen !== props && !composing && !isOver) {
    setSeen(props);
    if (text !== own) setText(own);
  }
  useEffect(() => {
    kept.current = own;
  }, [props, own]);

  /** What the field takes of a new text; says so if that isn't all. */
  const take = (typed: string, isQuiet = false): string => {
    const next = clean ? clean(typed) : typed;
    const before = kept.current;
    // A record that has always been too long can still be shortened.
    const most = Math.max(maxLength, before.length);
    if (next.length <= most) return next;
    if (!isQuiet) tip(`最多${maxLength}${isWords ? '字' : '位'}`);
    return isWords ? cut(next, before, most) : before;
  };
  const show = (typed: string, taken: string) => {
    setText(taken);
    if (taken !== typed) keepCaret();
  };
  const settle = (typed: string, isQuiet?: boolean) => show(typed, take(typed, isQuiet));
  // The state above comes too late for the first letter of a word.
  const word = useRef({ isOpen: false, settle });
  useEffect(() => {
    word.current.settle = settle;
  });
  const [ref] = useState(() => (input: TextInput | null) => {
    if (!isWeb) return;
    const open = (isOpen: boolean) => {
      word.current.isOpen = isOpen;
      setComposing(isOpen);
    };
    open(false);
    const element = input as unknown as HTMLInputElement | null;
    element?.addEventListener('compositionstart', () => open(true));
    element?.addEventListener('compositionend', () => {
      open(false);
      word.current.settle(element.value);
    });
  });
  return {
    ref,
    value: text,
    onChangeText: (next: string) => {
      const taken = take(next, isOver || word.current.isOpen);
      show(next, mayCompose || word.current.isOpen ? next : taken);
      if (taken === kept.current) return;
      kept.current = taken;
      onChange?.(taken);
    },
    onBlur: (event: Parameters<NonNullable<TextInputProps['onBlur']>>[0]) => {
      if (isOver) settle(text, true);
      field.onBlur?.(event);
    },
  };
}
