import { NavigationContext } from '@react-navigation/native';
import { useContext, useRef } from 'react';

import { msg } from '../../core/msg';
import { useMsg, useShownAgain } from '../../core/page';

declare module '../../core/msg' {
  interface MsgEvents {
    'search:made': [kind: string, words: string];
  }
}

export const tellSearch = (kind: string, words: string): void => msg.emit('search:made', kind, words);

/**
 * A list that is searched again stays where it is, above the search page that has opened it first: on the way back that one
 * takes over the later words.
 */
export function useLaterSearch(isSame: (kind: string) => boolean, take: (words: string) => void): void {
  const page = useContext(NavigationContext);
  const later = useRef<string>(undefined);
  useMsg('search:made', (kind, words) => {
    if (!(page?.isFocused() ?? true) && isSame(kind)) later.current = words;
  });
  useShownAgain(() => {
    if (later.current !== undefined) take(later.current);
    later.current = undefined;
  });
}
