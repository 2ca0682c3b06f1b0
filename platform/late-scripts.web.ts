/** A line that has died tells nobody. */
const SILENCE = 15_000;

/** Failures to which there was an answer: the script may have gone with its release. On a dead line nobody can tell. */
const answered = new WeakSet<object>();

/** The text behind an address of the shop's own host, however long it takes as long as something comes. */
async function read(address: string, type: string, cache: RequestCache): Promise<string> {
  const line = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const heard = () => {
    clearTimeout(timer);
    timer = setTimeout(() => line.abort(), SILENCE);
  };
  heard();
  try {
    const answer = await fetch(address, { signal: line.signal, cache });
    // The login page of a hotel's network answers any address, and is no script.
    if (!answer.ok || !answer.headers.get('Content-Type')?.includes(type)) {
      const reason = new Error(`No ${type} at ${address}`);
      answered.add(reason);
      throw reason;
    }
    const reader = answer.body!.getReader();
    const decoder = new TextDecoder();
    for (let text = ''; ; heard()) {
      const { done, value } = await reader.read();
      if (done) return text + decoder.decode();
      text += decoder.decode(value, { stream: true });
    }
  } finally {
    clearTimeout(timer);
  }
}

/** The first script of a page of the client, whose name changes with every release. */
const firstScript = (page: Document) => page.querySelector('script[src]')?.getAttribute('src') ?? '';

/** The first script of a release that has followed this one. */
async function newRelease(): Promise<string | undefined> {
  try {
    const page = new DOMParser().parseFromString(await read(location.pathname, 'html', 'no-store'), 'text/html');
    const [now, here] = [firstScript(page), firstScript(document)];
    const folderOf = (name: string) => name.slice(0, name.lastIndexOf('/'));
    return now !== here && folderOf(now) === folderOf(here) ? now : undefined;
  } catch {
    return undefined;
  }
}

let mayLoseTyped = () => Promise.resolve(true);

/** A newer release makes the client start anew: `ask` is asked first when a page has fields, whose content would be lost. */
export const onNewRelease = (ask: typeof mayLoseTyped): void => void (mayLoseTyped = ask);

/** Once for each release: a page that comes from somewhere on the way may still be the old one. */
async function startAnew(): Promise<void> {
  const release = await newRelease();
  const key = `started-anew-for:${release}`;
  if (!release || sessionStorage.getItem(key)) return;
  if (document.querySelector('input:not([inputmode=search]), textarea') && !(await mayLoseTyped())) return;
  sessionStorage.setItem(key, '1');
  location.reload();
  // Nothing may look like a failure meanwhile.
  await new Promise(() => undefined);
}

/**
 * Loads a part of the client that somebody waits for, by `import()`. If it is gone because there is a newer release, the
 * client starts anew, where the customer was (`last-place`).
 */
export async function loadLate<T>(load: () => Promise<T>): Promise<T> {
  try {
    return await load();
  } catch (reason) {
    // Once, since one part may wait for another.
    if (answered.delete(reason as object)) await startAnew();
    throw reason;
  }
}

const failed = new Set<string>();

async function load(address: string): Promise<void> {
  try {
    const script = document.createElement('script');
    // A network's own answer may lie in the browser's store.
    script.text = `${await read(address, 'javascript', failed.has(address) ? 'reload' : 'default')}\n//# sourceURL=${address}`;
    document.head.append(script);
    script.remove();
  } catch (reason) {
    failed.add(address);
    throw reason;
  }
}

const coming = new Map<string, Promise<void>>();

/**
 * Fetches every script that isn't there from the start, for each `import()`. Expo's own function would wait for ever for
 * one that never comes, and take whatever a network answers for the script, for good.
 */
function loadOnce(path: string): Promise<void> {
  const address = new URL(path, location.origin).href;
  const script = coming.get(address) ?? load(address).finally(() => coming.delete(address));
  coming.set(address, script);
  return script;
}

// While the client is worked on, its scripts also tell of their own changes.
if (!__DEV__) Object.assign(globalThis, { __loadBundleAsync: loadOnce });
