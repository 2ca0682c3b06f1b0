import { Base64 } from './base64';
import * as fieldTests from './field-tests';
import * as loginState from './login-state';

/** Login state and account field tests under one name. */
export const ZOkit = { ...loginState, ...fieldTests, Base64 };
