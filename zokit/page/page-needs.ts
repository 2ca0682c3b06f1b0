type Load = () => Promise<unknown>;

const needs = new Set<Load>();

/**
 * Names data that pages read at once, as if it were part of their code, but that the start must not carry. Called
 * while a module loads; `load` keeps its result.
 */
export const needForPages = (load: Load): void => void needs.add(load);

/** Resolves when everything is there that the pages loaded so far read at once. Awaited before a page first draws. */
export const pageNeeds = (): Promise<unknown> => Promise.all([...needs].map((load) => load()));
