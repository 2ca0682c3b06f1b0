/** The text of a page's parameter. A link may bring a number in its place, or nonsense: none. */
export const plainText = (value: unknown): string => (value === undefined || typeof value === 'object' ? '' : String(value));
