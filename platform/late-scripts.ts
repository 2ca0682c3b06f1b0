/** A phone has the whole client from the start. */
export const onNewRelease = (_mayLose: () => Promise<boolean>): void => undefined;
