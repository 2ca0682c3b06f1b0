/** The end of a number that is masked in its middle, any other name as it is. */
export const shownName = (name = ''): string => (name.length === 11 && name.includes('****') ? name.slice(6) : name);
