import { useLayoutEffect, useRef, useState } from 'react';

import { isFilled, type ChooseInput, type ChooserProps, type GoodsChooseData } from './records';

interface Rules<S> {
  /** `before`: the state that the new one takes the place of. */
  build: (data: GoodsChooseData, before?: S) => S;
  /** Makes the next state of the present one whenever the sheet opens and whenever `terms` changes. */
  renew?: (state: S, data: GoodsChooseData) => S;
  terms?: string;
}

interface Held<S> {
  data: ChooseInput;
  visible: boolean;
  terms: string;
  /** What `state` was built from; an empty record leaves it standing. */
  built?: GoodsChooseData;
  state?: S;
  /** Another one after each opening, closing and change of goods. */
  showing: object;
}

const none = {};

const sameContent = (a: ChooseInput, b: ChooseInput): boolean => a === b || JSON.stringify(a) === JSON.stringify(b);

/**
 * The state of a chooser. Hosts pass their data again at every redraw, often as a copy: only other content may wipe
 * what the buyer has chosen.
 */
export function useChoice<S>({ data = none, visible = false }: ChooserProps, { build, renew, terms = '' }: Rules<S>) {
  const given = { data, visible, terms };
  const start = (before?: S, showing = {}): Held<S> => ({ ...given, showing, ...(isFilled(data) && { built: data, state: build(data, before) }) });
  const [held, setHeld] = useState(() => start());
  if (held.data !== data || held.visible !== visible || held.terms !== terms) {
    const begins = (visible && !held.visible) || held.terms !== terms;
    const showing = visible === held.visible && (!data.goods || data.goods.goodsId === held.data.goods?.goodsId) ? held.showing : {};
    setHeld(
      data.skuId && !sameContent(held.data, data)
        ? start(isFilled(held.data) ? held.state : undefined, showing)
        : { ...held, ...given, state: begins && renew && held.state && held.built ? renew(held.state, held.built) : held.state, showing },
    );
  }

  const latest = useRef(held);
  useLayoutEffect(() => {
    latest.current = held;
  });
  return {
    state: held.state,
    /** The state as it is now, whatever the caller was drawn with. */
    now: () => latest.current.state,
    /** Answers a question for after a wait: whether the sheet has been open on this goods all the time. */
    watch: () => {
      const { showing } = latest.current;
      return () => latest.current.showing === showing;
    },
    change: (step: (state: S) => S): S | undefined => {
      const { state } = latest.current;
      if (state === undefined) return undefined;
      latest.current = { ...latest.current, state: step(state) };
      setHeld(latest.current);
      return latest.current.state;
    },
  };
}
