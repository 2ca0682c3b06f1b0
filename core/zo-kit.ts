import { queryServerTime } from './ask-shop-time';
import { Base64 } from './base64';
import * as fieldTests from './field-tests';
import * as loginState from './login-state';
import { delayFunc, onceFunc } from './util';

/** Login state, account field tests and timers under one name. */
export const ZOkit = { ...loginState, ...fieldTests, Base64, delayFunc, onceFunc, queryServerTime };
