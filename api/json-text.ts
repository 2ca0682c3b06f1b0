/** The list in a JSON text; empty when the text is absent, broken or holds no list. */
export function jsonList<T>(text: string | null | undefined): T[] {
  if (!text) return [];
  try {
    const value: unknown = JSON.parse(text);
    return Array.isArray(value) ? (value as T[]) : [];
  } catch {
    return [];
  }
}

/** The addresses in the JSON text of a picture list, as logos, banners and licences travel. */
export const pictureUrls = (text: string | null | undefined): string[] =>
  jsonList<{ url?: string } | null>(text).flatMap((picture) => picture?.url ?? []);
