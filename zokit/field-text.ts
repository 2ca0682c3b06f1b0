import { useEffect, useRef, useState } from 'react';
import type { TextInput } from 'react-native';

import { isWeb } from '../core/layout';

/**
 * The text that a field shows: what was typed, until the owner redraws the field and with it passes its own text.
 * While a browser's input method is in the middle of a word, the owner's text waits: it would tear the word apart.
 */
export function useFieldText(props: object, given: string) {
  const field = useRef<TextInput>(null);
  const composing = useRef(false);
  const [text, setText] = useState(given);
  const [seen, setSeen] = useState(props);
  // A new props object means that the owner has redrawn.
  if (seen !== props) {
    setSeen(props);
    if (text !== given && !composing.current) setText(given);
  }
  useEffect(() => {
    const element = isWeb ? (field.current as unknown as HTMLElement | null) : null;
    const start = () => (composing.current = true);
    const end = () => (composing.current = false);
    element?.addEventListener('compositionstart', start);
    element?.addEventListener('compositionend', end);
    return () => {
      element?.removeEventListener('compositionstart', start);
      element?.removeEventListener('compositionend', end);
    };
  }, []);
  return { field, text, setText };
}
