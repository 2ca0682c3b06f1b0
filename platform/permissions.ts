import * as ImagePicker from 'expo-image-picker';
import { requestPermissionsAsync } from 'expo-media-library/legacy';
import { Linking, PermissionsAndroid, Platform } from 'react-native';

/** For taking photos, for the files of older Androids' cameras, and for saving pictures. Picking one takes none. */
export type Permission = 'camera' | 'storage' | 'album';

const { WRITE_EXTERNAL_STORAGE } = PermissionsAndroid.PERMISSIONS;

const requests: Readonly<Record<Permission, () => Promise<boolean>>> = {
  camera: async () => (await ImagePicker.requestCameraPermissionsAsync()).granted,
  // From Android 10 on a camera's file belongs to who asked for it.
  storage: async () =>
    Platform.OS !== 'android' ||
    Platform.Version >= 29 ||
    (await PermissionsAndroid.request(WRITE_EXTERNAL_STORAGE)) === PermissionsAndroid.RESULTS.GRANTED,
  album: async () => (await requestPermissionsAsync(true)).granted,
};

/** Asks the user for one after the other, and answers the first one refused. */
export async function firstRefused(...wanted: Permission[]): Promise<Permission | undefined> {
  for (const one of wanted) if (!(await requests[one]())) return one;
  return undefined;
}

/** The client's own page in the system settings. */
export const openSettings = (): Promise<void> => Linking.openSettings();
