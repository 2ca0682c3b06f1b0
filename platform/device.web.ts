export const model = '';

const KEY = 'device-id';
let known = '';

/** A browser has no id of its own, so it gets a random one the first time. */
export async function uniqueId(): Promise<string> {
  try {
    known ||= localStorage.getItem(KEY) ?? '';
  } catch {
    // Storage may be switched off; the id then lasts until the page is closed.
  }
  if (!known) {
    known = `web-${Date.now().toString(36)}${Math.random().toString(36).slice(2)}`;
    try {
      localStorage.setItem(KEY, known);
    } catch {
      // As above.
    }
  }
  return known;
}
