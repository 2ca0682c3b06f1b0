import { useEffect } from 'react';

import { useFreshInit, type Opening } from '../../core/page';
import { clearDrafts } from './drafts';

/**
 * Starts a confirmation, brings it up to date each time it is on top again, as after one of its sub-pages, and takes its
 * drafts along when it closes. `load` answers false when it could not ask.
 */
export function useConfirmation(load: () => Promise<boolean>, renew?: () => Promise<unknown>): Opening {
  const opening = useFreshInit(load, renew);
  useEffect(() => () => void clearDrafts(), []);
  return opening;
}
