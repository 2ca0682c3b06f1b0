import { useState } from 'react';

import { useInit, useVisit, type Opening } from '../../core/page';
import { Visit, type VisitCalls } from '../../core/visit';

/**
 * For a page that shows one record and changes nothing: reads it as the page opens. `read` answers null once the user
 * has been told why there is none, and the page offers a retry.
 */
export function useRecord<T>(read: (page: VisitCalls) => Promise<T | null>): { record: T | null; opening: Opening } {
  const [visit] = useState(() => new Visit());
  useVisit(visit);
  const [record, setRecord] = useState<T | null>(null);
  const opening = useInit(async () => {
    const found = await read(visit);
    if (found !== null) setRecord(found);
    return found !== null;
  });
  return { record, opening };
}
