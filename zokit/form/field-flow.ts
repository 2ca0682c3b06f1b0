import { useRef } from 'react';
import type { TextInput } from 'react-native';

/**
 * Lets the return key go from field to field of a form; in the last one it submits, if it is told how. Answers what the
 * field at each place is given. Places may be empty.
 */
export function useFieldFlow(submit?: () => unknown) {
  const fields = useRef<(TextInput | null)[]>([]);
  return (place: number, isLast = false) => ({
    ref: (field: TextInput | null) => {
      fields.current[place] = field;
    },
    returnKeyType: isLast ? ('done' as const) : ('next' as const),
    submitBehavior: isLast ? ('blurAndSubmit' as const) : ('submit' as const),
    onSubmitEditing: () => (isLast ? submit?.() : fields.current.slice(place + 1).find(Boolean)?.focus()),
  });
}
