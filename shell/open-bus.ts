import { msg } from '../core/msg';

/** Lets a test or a curious developer open any page from the browser's console, in builds that ask for it. */
if (__DEV__ || process.env.EXPO_PUBLIC_OPEN_BUS) Object.assign(globalThis, { msg });
