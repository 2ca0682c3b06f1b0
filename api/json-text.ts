type Text = string | null | undefined;

function parsed(text: Text): unknown {
  if (!text) return undefined;
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** The list in a JSON text; empty when the text is absent, broken or holds no list. */
export function jsonList<T>(text: Text): T[] {
  const value = parsed(text);
  return Array.isArray(value) ? (value as T[]) : [];
}

/** The record in a JSON text; empty when the text is absent, broken or holds no record. */
export function jsonRecord<T extends object>(text: Text): Partial<T> {
  const value = parsed(text);
  return typeof value === 'object' && value !== null && !Array.isArray(value) ? value : {};
}

/** The addresses in the JSON text of a picture list, as logos, banners and licences travel. */
export const pictureUrls = (text: Text): string[] =>
  jsonList<{ url?: string } | null>(text).flatMap((picture) => picture?.url ?? []);
