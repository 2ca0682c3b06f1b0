/** An address from outside the client, if it is one of a web page: other kinds could act in the client's name. */
export function webAddress(given: unknown): string | undefined {
  try {
    return /^https?:$/.test(new URL(String(given)).protocol) ? String(given) : undefined;
  } catch {
    return undefined;
  }
}
