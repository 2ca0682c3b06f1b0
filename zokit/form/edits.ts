/**
 * Fields whose typed value their owner does not know yet, each with the function that delivers it. A phone reports a
 * field's loss of focus only after the press that caused it, so buttons deliver these before they act.
 */
const edits = new Set<() => void>();

export const holdEdit = (deliver: () => void) => void edits.add(deliver);
export const dropEdit = (deliver: () => void) => void edits.delete(deliver);

/** Whether there was anything to deliver. */
export const deliverEdits = (): boolean => {
  const waiting = [...edits];
  edits.clear();
  waiting.forEach((deliver) => deliver());
  return waiting.length > 0;
};

/** The time in which a press, from finger down to finger up, takes place. */
const PRESS = 500;
let correctedAt = 0;

/** A typed number has become one that can be had. Whoever has pressed a button meanwhile hasn't seen it yet. */
export const noteCorrection = (): void => void (correctedAt = Date.now());

/** Answers once for each correction, to the press that has brought it about. */
export function isUnseenCorrection(): boolean {
  const isUnseen = Date.now() - correctedAt < PRESS;
  correctedAt = 0;
  return isUnseen;
}
