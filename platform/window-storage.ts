import AsyncStorage from '@react-native-async-storage/async-storage';

/** For what one window of a browser must not find of another. On a phone there is one. */
export const windowStorage: Pick<typeof AsyncStorage, 'getItem' | 'setItem' | 'removeItem'> = AsyncStorage;
