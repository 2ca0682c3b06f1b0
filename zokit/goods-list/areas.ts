import type { Id } from '../../api/client';
import { FindArea } from '../form/area/find-area';
import type { PickValue } from '../form/picker';

/** A service area by its code, with its name. */
export interface ServiceArea {
  id: Id;
  name: string;
}

/** Entries of the area picker that stand for a whole province and a whole city. */
const WHOLE_PROVINCE = 1;
const WHOLE_CITY = 2;

/** The area that the picker's columns come to, of whichever level it is. */
export function areaOf([province, city, district]: readonly PickValue[]): ServiceArea {
  const name = FindArea.addressInfo(province, city, district);
  if (city === undefined || city === WHOLE_PROVINCE) return { id: province!, name };
  return { id: district === undefined || district === WHOLE_CITY ? city : district, name };
}
