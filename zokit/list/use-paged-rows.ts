import { useEffect, useEffectEvent, useRef, useState, useSyncExternalStore } from 'react';

import { PagedRows, type RowSource, type RowState } from './paged-rows';

/** The same text for equal values, whatever the order of their keys. */
const textOf = (value: object): string =>
  JSON.stringify(value, (_, part: unknown) =>
    part && typeof part === 'object' && !Array.isArray(part)
      ? Object.fromEntries(Object.entries(part).sort(([a], [b]) => (a < b ? -1 : 1)))
      : part,
  );

interface Reloads<Row, Answer> {
  /** Every change from clear to set loads the list anew. */
  isWanted: boolean;
  /** Gets the operation that does the same. */
  handOver?: (reload: PagedRows<Row, Answer>['load']) => void;
  /** Other `params` have led to other rows. */
  onFiltered: () => void;
}

/** Keeps a list's rows in step with its properties: other `params`, a reload flag and rows of the page's own. */
export function usePagedRows<Row, Answer>(
  source: RowSource<Row, Answer>,
  { isWanted, handOver, onFiltered }: Reloads<Row, Answer>,
): { state: RowState<Row>; list: PagedRows<Row, Answer> } {
  const [list] = useState(() => new PagedRows(source));
  const state = useSyncExternalStore(list.subscribe, () => list.state);
  useEffect(() => {
    list.source = source;
  });

  const params = textOf(source.params);
  const known = useRef<{ params: string; isWanted: boolean } | null>(null);
  const filtered = useEffectEvent(onFiltered);
  useEffect(() => {
    const last = known.current;
    known.current = { params, isWanted };
    if (last && last.params !== params) void list.load().then(filtered);
    else if (!last || (isWanted && !last.isWanted)) void list.load();
  }, [list, params, isWanted]);

  const begin = useEffectEvent(() => handOver?.(list.load));
  useEffect(() => {
    begin();
    return () => {
      list.stop();
      known.current = null;
    };
  }, [list]);

  const { dataSource, url } = source;
  const given = useRef(dataSource);
  useEffect(() => {
    if (dataSource !== given.current && (dataSource.length || !url)) list.show(dataSource);
    given.current = dataSource;
  }, [list, dataSource, url]);

  return { state, list };
}
