/** Phones have no keyboard focus to give back. */
export function useFocusBack(_isOpen: boolean): void {}
