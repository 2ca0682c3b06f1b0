type Regions = typeof import('./area-data');

/** The region lists; read from the client's own code when first asked for. */
export const regions = (): Regions | undefined => require('./area-data') as Regions;

export const loadRegions = async (): Promise<Regions | undefined> => regions();
