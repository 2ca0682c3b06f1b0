import { useEffect, useRef, useState } from 'react';
import type { TextInput, TextInputProps } from 'react-native';

import { isIOS, isWeb } from '../../core/layout';

interface Field extends Pick<TextInputProps, 'maxLength' | 'keyboardType' | 'secureTextEntry' | 'onBlur'> {
  /** The owner's text. */
  given: string | null | undefined;
  onChange?: (text: string) => void;
  /** What of a new text the field takes. It is asked before the text is cut to its length. */
  clean?: (next: string, before: string) => string;
}

/** Half an emoji is no text. */
const cut = (text: string, length = Infinity): string => text.slice(0, length).replace(/[\ud800-\udbff]$/, '');

/**
 * The text that a field shows: what was typed, until the owner redraws the field and with it passes its own text.
 * While an input method is in the middle of a word, the owner's text waits: it would tear the word apart. Answers what
 * the `TextInput` is given.
 */
export function useFieldText(props: object, { given, maxLength, onChange, clean, ...field }: Field) {
  const own = given ?? '';
  const [composing, setComposing] = useState(false);
  const [text, setText] = useState(own);
  const [seen, setSeen] = useState(props);
  const { keyboardType = 'default', secureTextEntry = false } = field;
  // An iPhone counts the letters of a word that is still being composed. There the field may hold more than it should
  // until it is left; its owner never gets to know of that.
  const mayCompose = isIOS && !clean && keyboardType === 'default' && !secureTextEntry;
  const isOver = mayCompose && cut(text, maxLength) !== text;
  // A new props object means that the owner has redrawn.
  if (seen !== props && !composing && !isOver) {
    setSeen(props);
    if (text !== own) setText(own);
  }

  const taken = (next: string) => cut(clean ? clean(next, text) : next, maxLength);
  const settle = (shown: string) => setText(taken(shown));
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
    maxLength: mayCompose ? undefined : maxLength,
    onChangeText: (next: string) => {
      const kept = taken(next);
      setText(mayCompose || word.current.isOpen ? next : kept);
      if (kept !== text) onChange?.(kept);
    },
    onBlur: (event: Parameters<NonNullable<TextInputProps['onBlur']>>[0]) => {
      if (isOver) settle(text);
      field.onBlur?.(event);
    },
  };
}
