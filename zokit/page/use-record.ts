import { useState } from 'react';

import { useFreshInit, useVisit, type Opening } from '../../core/page';
import { Visit, type VisitCalls } from '../../core/visit';

/**
 * For a page that shows one record and changes nothing: reads it as the page opens, and again when the page is back on
 * top. `read` answers null once the user has been told why there is none: the page keeps what it shows, or offers a retry.
 */
export function useRecord<T>(read: (page: VisitCalls) => Promise<T | null>): { record: T | null; opening: Opening } {
  const [visit] = useState(() => new Visit());
  useVisit(visit);
  const [record, setRecord] = useState<T | null>(null);
  const load = async () => {
    const found = await read(visit);
    if (found !== null) setRecord(found);
    return found !== null;
  };
  const opening = useFreshInit(load, () => {
    // An older answer that is still to come would take the newer one's place.
    visit.restart();
    return load();
  });
  return { record, opening };
}
