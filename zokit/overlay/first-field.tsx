import { useEffect, useRef } from 'react';
import { TextInput, type TextInputProps } from 'react-native';

import { isAndroid } from '../../core/layout';

/** A dialog's field, ready to type in. */
export const FirstField = (props: TextInputProps) => {
  const field = useRef<TextInput>(null);
  useEffect(() => {
    if (!isAndroid) return;
    // Android opens no keyboard for a field that has the focus before its dialog's window is in front.
    const inFront = setTimeout(() => field.current?.focus(), 150);
    return () => clearTimeout(inFront);
  }, []);
  return <TextInput {...props} ref={field} autoFocus={!isAndroid} />;
};
