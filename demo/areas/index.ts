import type { Area } from '../route';
import { account } from './account';
import { buying } from './buying';
import { goods } from './goods';
import { home, platformData } from './home';
import { login } from './login';
import { popups } from './popups';
import { purchase } from './purchase';
import { register } from './register';
import { rewards } from './rewards';
import { searchArea } from './search';
import { settings } from './settings';
import { sharing } from './sharing';
import { storeArea } from './stores';
import { upload } from './upload';
import { wechat } from './wechat';

/** Every business area of the back-end. */
export const areas: readonly Area[] = [
  ...[settings, login, register, wechat, account, rewards, upload, popups, home],
  ...[goods, storeArea, searchArea, purchase, buying, sharing],
];

/** Areas of the platform-data API, which the data tab asks. */
export const dataAreas: readonly Area[] = [platformData];
