/** A phone's native part starts the registered root component by itself. */
export const runRoot = (_name: string): void => {};
