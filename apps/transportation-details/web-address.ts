/**
 * An address as it comes, with bars and Chinese names in it, in the form that every web view takes. What is encoded in it
 * already is encoded once more. Nothing for what is no web address.
 */
export function webAddress(url: unknown): string | undefined {
  if (!/^https?:\/\//i.test(String(url))) return undefined;
  try {
    return encodeURI(String(url));
  } catch {
    // Half an emoji.
    return undefined;
  }
}
