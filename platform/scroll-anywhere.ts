/** Phones scroll by fingers. */
export {};
