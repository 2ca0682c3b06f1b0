import { useLayoutEffect, useRef, useState } from 'react';

import type { Goods } from '../../api/goods/records';
import { isFilled, type ChooseInput, type GoodsChooseData } from './records';

interface Rules<S> {
  build: (data: GoodsChooseData) => S;
  /** Whenever this text changes, `renew` makes the next state of the present one. */
  round: string;
  renew: (state: S, data: GoodsChooseData) => S;
}

interface Held<S> {
  data: ChooseInput;
  /** What `state` was built from; an empty record leaves it standing. */
  built?: GoodsChooseData;
  state?: S;
  round: string;
}

const sameContent = (a: ChooseInput, b: ChooseInput): boolean => a === b || JSON.stringify(a) === JSON.stringify(b);

/**
 * The state of a chooser. Hosts pass their data again at every redraw, often as a copy: only other content may wipe
 * what the buyer has chosen.
 */
export function useChoice<S extends { goods: Goods }>(data: ChooseInput, { build, round, renew }: Rules<S>) {
  const [held, setHeld] = useState<Held<S>>(() => (isFilled(data) ? { data, built: data, state: build(data), round } : { data, round }));
  if (held.data !== data || held.round !== round) {
    const next = { ...held, data, round };
    if (isFilled(data) && !sameContent(held.data, data)) Object.assign(next, { built: data, state: build(data) });
    else if (held.round !== round && held.state && held.built) next.state = renew(held.state, held.built);
    setHeld(next);
  }

  const latest = useRef(held);
  useLayoutEffect(() => {
    latest.current = held;
  });
  return {
    state: held.state,
    /** The state as it is now, whatever the caller was drawn with. */
    now: () => latest.current.state,
    /** Whether it is still about the goods of an earlier state: a page may open another one while a request runs. */
    isOf: (earlier: S) => latest.current.state?.goods === earlier.goods,
    change: (step: (state: S) => S): S | undefined => {
      const { state } = latest.current;
      if (state === undefined) return undefined;
      latest.current = { ...latest.current, state: step(state) };
      setHeld(latest.current);
      return latest.current.state;
    },
  };
}
