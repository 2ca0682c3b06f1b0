/** A phone has the whole client from the start. */
export const loadLate = <T>(load: () => Promise<T>): Promise<T> => load();
export const onNewRelease = (_mayLose: () => Promise<boolean>): void => undefined;
