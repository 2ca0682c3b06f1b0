import { useState } from 'react';
import type { TextInput } from 'react-native';

import { isWeb } from '../../core/layout';

/**
 * The text that a field shows: what was typed, until the owner redraws the field and with it passes its own text.
 * While a browser's input method is in the middle of a word, the owner's text waits: it would tear the word apart.
 */
export function useFieldText(props: object, given: string) {
  const [composing, setComposing] = useState(false);
  const [text, setText] = useState(given);
  const [seen, setSeen] = useState(props);
  // A new props object means that the owner has redrawn.
  if (seen !== props && !composing) {
    setSeen(props);
    if (text !== given) setText(given);
  }
  /** For the field's `ref`. */
  const [field] = useState(() => (input: TextInput | null) => {
    if (!isWeb) return;
    setComposing(false);
    const element = input as unknown as HTMLElement | null;
    element?.addEventListener('compositionstart', () => setComposing(true));
    element?.addEventListener('compositionend', () => setComposing(false));
  });
  return { field, text, setText };
}
