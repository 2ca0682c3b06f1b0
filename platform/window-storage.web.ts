/*
 * Keeps values in the browser's session storage, behind the promises that callers of AsyncStorage
 * expect.
 */
import type { windowStorage as phones } from './window-storage';

export const windowStorage: typeof phones = {
  getItem: async (key) => sessionStorage.getItem(key),
  setItem: async (key, value) => sessionStorage.setItem(key, value),
  removeItem: async (key) => sessionStorage.removeItem(key),
};
