/** A browser's screen reader finds texts that appear by their role. */
export const announce = (_text: string): void => {};
