import { leave } from './back-button.web';

export const exitApp = leave;
