import { useEffect, useEffectEvent, useRef, useState, useSyncExternalStore } from 'react';

import { globals } from '../../core/globals';
import { useCustomerId } from '../../core/login-state';
import { useMsg, useShown, useShownAgain } from '../../core/page';
import { PagedRows, textOf, type RowSource, type RowState } from './paged-rows';

/** Another record whenever other rows are due for the same question, but not while nobody sees them. */
function useOccasion(url: string, isDueOnReturn: () => boolean): object {
  const customerId = useCustomerId();
  const isShown = useShown();
  const [returns, setReturns] = useState(0);
  // After hours in another app every list may be old.
  useShownAgain((isOutdated) => (isOutdated || isDueOnReturn()) && setReturns((before) => before + 1));
  const [occasion, setOccasion] = useState({ url, customerId, returns });
  // Whoever logs in again after the shop has ended the login is no other.
  const isOther = url !== occasion.url || (!!customerId && customerId !== occasion.customerId) || returns !== occasion.returns;
  if (isShown && isOther) setOccasion({ url, customerId: customerId || occasion.customerId, returns });
  return occasion;
}

interface Reloads<Row, Answer> {
  /** Every change from clear to set loads the list anew. */
  isWanted: boolean;
  /** Gets the operation that does the same, and the one that brings the rows up to date where they are. */
  handOver?: (reload: PagedRows<Row, Answer>['load'], renew: () => Promise<void>) => void;
  /** Brings the rows up to date each time the page is on top again. A list that has failed tries again in any case. */
  isFreshOnReturn?: boolean;
  /** Other `params` have led to other rows. */
  onFiltered: () => void;
}

/** Keeps a list's rows in step with its properties and with who is logged in. */
export function usePagedRows<Row, Answer>(
  source: RowSource<Row, Answer>,
  { isWanted, handOver, isFreshOnReturn = false, onFiltered }: Reloads<Row, Answer>,
): { state: RowState<Row>; list: PagedRows<Row, Answer> } {
  const [list] = useState(() => new PagedRows(source));
  const state = useSyncExternalStore(list.subscribe, () => list.state);
  useEffect(() => {
    list.source = source;
  });

  const params = textOf(source.params);
  const occasion = useOccasion(source.url, () => isFreshOnReturn || list.state.failed === 'load');
  const known = useRef<{ params: string; isWanted: boolean; occasion: object } | null>(null);
  const filtered = useEffectEvent(onFiltered);
  useEffect(() => {
    const last = known.current;
    known.current = { params, isWanted, occasion };
    if (last && last.params !== params) void list.load().then(filtered);
    else if (!last || (isWanted && !last.isWanted)) void list.load();
    else if (last.occasion !== occasion) void list.renew();
  }, [list, params, isWanted, occasion]);

  const isShown = useShown();
  useMsg('customer:changed', () => {
    // What the end of a login has kept from the list comes with the next one.
    if (isShown && globals.customerId && list.state.failed === 'load') void list.load();
  });

  const begin = useEffectEvent(() => handOver?.(list.load, () => list.renew(true)));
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
