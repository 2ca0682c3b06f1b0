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
