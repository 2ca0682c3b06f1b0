/**
 * A record as it is stored by now, with what has been changed in a form since it was `loaded`: what was changed elsewhere
 * meanwhile stays. Of fields that only mean something `together`, as the parts of an address, one change takes all along.
 */
export function withChanges<T extends object>(stored: T, loaded: T, form: T, together: readonly (keyof T)[] = []): T {
  const isChanged = (field: keyof T): boolean => form[field] !== loaded[field];
  const areMoved = together.some(isChanged);
  const changes = (Object.keys(form) as (keyof T)[]).filter((field) => isChanged(field) || (areMoved && together.includes(field)));
  return { ...stored, ...Object.fromEntries(changes.map((field) => [field, form[field]])) };
}
