import type { Area } from '../route';
import { settings } from './settings';

/** Every business area of the back-end. */
export const areas: readonly Area[] = [settings];

/** Areas of the platform-data API, which the data tab asks. */
export const dataAreas: readonly Area[] = [];
