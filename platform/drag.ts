/** For as long as something is dragged. Answers what ends it. */
export const holdPage = (): (() => void) => () => undefined;
