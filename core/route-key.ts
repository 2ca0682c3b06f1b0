/** A route that is given a fresh key is a new page: it mounts again and loads its data anew. */
export const generateKey = (name: string): string => `${name}-${Math.random().toString(36).slice(2)}`;
