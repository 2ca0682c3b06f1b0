/** Phones scroll by fingers. */
export function scrollFromAnywhere(): void {}
