import { msg } from './msg';

/** What each page is opened with, by its name. `shell/page-params.ts` fills it in, beside the route table. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- filled by declaration merging
export interface PageParams {}

export type PageName = keyof PageParams;

/** Nothing need be given where every parameter may be left out. */
export type ParamsOf<N extends PageName> = object extends PageParams[N] ? [params?: PageParams[N]] : [params: PageParams[N]];

/** Opens a page, or returns to it: how, its line in the route table tells. */
export const goTo = <N extends PageName>(routeName: N, ...[params]: ParamsOf<N>): void =>
  msg.emit('router: goToNext', { ...params, routeName });

/** Opens a page in the place of the one on top. */
export const replaceWith = <N extends PageName>(routeName: N, ...[params]: ParamsOf<N>): void =>
  msg.emit('router: replace', { ...params, routeName });

export const goBack = (): void => msg.emit('router: back');

let place: () => unknown = () => undefined;
let follow: (changed: () => void) => () => void = () => () => undefined;

/** The shell tells how to find the page on top, and how to hear of another one. */
export const findPlaceBy = (find: typeof place, listen = follow): void => {
  place = find;
  follow = listen;
};

/** For a move that comes some time after it was asked for: lapses if another page is on top by then. */
export function ifStillHere(run: () => void): () => void {
  const here = place();
  return () => {
    if (place() === here) run();
  };
}

/** Runs once, as soon as another page than now is on top. The returned function calls it off. */
export function onceLeft(run: () => void): () => void {
  const here = place();
  const stop = follow(() => {
    if (place() === here) return;
    stop();
    run();
  });
  return stop;
}
