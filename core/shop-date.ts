import dayjs, { type Dayjs } from 'dayjs';
import utc from 'dayjs/plugin/utc';

import { momentOf, shopNow, ZONE, type Time } from './shop-time';

dayjs.extend(utc);

/** The date as the shop's calendar and clock have it, for its fields; to be compared with others of its kind only. */
export const shopDate = (time: Time = shopNow()): Dayjs => dayjs.utc(momentOf(time) + ZONE);
