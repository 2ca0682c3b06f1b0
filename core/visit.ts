import { config } from './config';
import { INVALID_TOKEN, OFFLINE, TIMED_OUT, WARNING, reasonOf, type ResponseEnvelope } from './fetch';
import { globals } from './globals';
import { msg, tip } from './msg';

export interface AskOptions {
  /**
   * Codes of refusals that the caller deals with: their answers come back like granted ones. With 'all' null means that
   * the back-end could not be asked, or broke down over it.
   */
  codes?: readonly string[] | 'all';
  /** Nobody is told of a refusal: for what a page can do without. */
  isOptional?: boolean;
}

/** For what a page can do without. */
export const optional = { isOptional: true } as const;
/** For answers that the caller judges and tells of by itself, whatever they say. */
export const untold = { codes: 'all', isOptional: true } as const;

/**
 * As a page's `ask`, for what goes on whatever the user does next, as the look at a record before it is saved: always comes
 * back.
 */
export async function askAnyway<T>(
  request: Promise<ResponseEnvelope<T>>,
  { codes = [], isOptional }: AskOptions = {},
  missesLogin = false,
): Promise<ResponseEnvelope<T> | null> {
  try {
    const answer = await request;
    const isCallers = codes === 'all' ? answer.code !== OFFLINE && answer.code !== TIMED_OUT : codes.includes(answer.code);
    if (answer.code === config.SUCCESS_CODE || isCallers) return answer;
    // `Fetch` shows warnings by itself.
    if (!isOptional && answer.code !== WARNING) tip(reasonOf(answer));
  } catch (refusal) {
    if (refusal instanceof Error) throw refusal;
    // `Fetch` has shown its message.
    if (missesLogin && (refusal as ResponseEnvelope).code === INVALID_TOKEN) msg.emit('login:missed');
    if (codes !== 'all' && codes.includes((refusal as ResponseEnvelope).code)) return refusal as ResponseEnvelope<T>;
  }
  return null;
}

/**
 * One stay on a page, for what goes on there in the background. Page stores and reducer pages have its operations as
 * their own.
 */
export class Visit {
  #isOver = false;
  #isOnTop = true;
  #stay = {};
  #missed: (() => void)[] = [];

  readonly begin = (isOnTop: boolean): void => {
    this.#isOver = false;
    this.#isOnTop = isOnTop;
  };

  readonly end = (): void => {
    this.#isOver = true;
    this.#missed = [];
  };

  /** Ends the stay and begins another: what was asked for before never comes. */
  readonly restart = (): void => {
    this.#stay = {};
    this.#missed = [];
  };

  readonly cover = (): void => {
    this.#isOnTop = false;
  };

  readonly uncover = (): void => {
    this.#isOnTop = true;
    while (this.#isOnTop && this.#missed.length) this.#missed.shift()!();
  };

  /** Settles as the promise does. Once the page is left it never does, and what waits for it ends there. */
  readonly wait = <T>(promise: Promise<T>): Promise<T> => {
    const stay = this.#stay;
    const isHere = () => !this.#isOver && stay === this.#stay;
    return new Promise((resolve, reject) => {
      promise.then(
        (value) => isHere() && resolve(value),
        (reason: unknown) => isHere() && reject(reason),
      );
    });
  };

  /**
   * Asks for something: the granted answer, or null once the user has been told why not. Its `context` may be missing:
   * granted, and nothing to say. Never comes back once the page is left.
   */
  readonly ask = <T>(request: Promise<ResponseEnvelope<T>>, options?: AskOptions): Promise<ResponseEnvelope<T> | null> =>
    askAnyway(this.wait(request), options);

  /** Asks for a record that must be there: a granted answer without one counts as a failure too. */
  readonly read = async <T>(request: Promise<ResponseEnvelope<T>>, { isOptional }: Pick<AskOptions, 'isOptional'> = {}): Promise<NonNullable<T> | null> => {
    const answer = await this.ask(request, { isOptional });
    if (answer && answer.context == null && !isOptional) tip('加载失败，请稍后重试');
    return answer?.context ?? null;
  };

  /** As `ask`, for what changes something: always comes back, so that drafts are cleared and others hear of it. */
  readonly send = async <T>(request: Promise<ResponseEnvelope<T>>, options: AskOptions = {}): Promise<ResponseEnvelope<T> | null> => {
    const answer = await askAnyway(request, options, !options.isOptional && !globals.token);
    // Of what a page can do without nobody waits for the outcome.
    const isAwaited = !options.isOptional || !!options.codes;
    if (isAwaited) this.#tellOthers();
    return answer;
  };

  /** An answer that comes once the page is covered or left concerns the one on top. */
  #tellOthers(): void {
    if (this.#isOver || !this.#isOnTop) msg.emit('page:outdated');
  }

  /** For the move or dialog that a press has asked for: lapses unless the page is on top. Answers what `run` does. */
  readonly ifOnTop = <T>(run: () => T): T | undefined => (this.isOnTop() ? run() : undefined);

  /** For what concerns the page itself, as that its goods are gone: a covered page catches up on it back on top. */
  readonly whenOnTop = (run: () => void): void => {
    if (this.#isOver) return;
    if (this.#isOnTop) run();
    else this.#missed.push(run);
  };

  /** Whether the user is looking at the page. */
  readonly isOnTop = (): boolean => this.#isOnTop && !this.#isOver;

  /** For a page that can't be shown: `move` leads elsewhere in its place, and what waits for its loading ends there. */
  readonly makeWay = (move: () => void): Promise<never> => {
    this.whenOnTop(move);
    return new Promise(() => {});
  };
}

/** As a page's `read`, for the record that a form's changes go onto: comes back also when the page has been left. */
export const { read: readAnyway } = new Visit();

/** What of a visit a page's operations use. */
export type VisitCalls = Pick<Visit, 'wait' | 'ask' | 'read' | 'send' | 'ifOnTop' | 'whenOnTop' | 'isOnTop' | 'makeWay'>;
