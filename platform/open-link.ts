import { Linking } from 'react-native';

/**
 * Opens an address outside the client: "tel:" in the dialler, another app by its own link. False when the phone
 * has nothing for it. (Asking first would not do: Android answers "no" for every app that the client doesn't list.)
 */
export const openLink = (address: string): Promise<boolean> =>
  Linking.openURL(address).then(
    () => true,
    () => false,
  );
