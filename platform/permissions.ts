import * as ImagePicker from 'expo-image-picker';
import { Linking, PermissionsAndroid, Platform } from 'react-native';

export type Permission = 'camera' | 'storage' | 'album';

const { CAMERA, WRITE_EXTERNAL_STORAGE } = PermissionsAndroid.PERMISSIONS;

async function isGranted(permission: Permission): Promise<boolean> {
  if (permission === 'storage') return true;
  const answer =
    permission === 'camera'
      ? await ImagePicker.requestCameraPermissionsAsync()
      : await ImagePicker.requestMediaLibraryPermissionsAsync();
  return answer.granted;
}

/** Asks the user for all of these and answers the first one refused. */
export async function firstRefused(...wanted: Permission[]): Promise<Permission | undefined> {
  if (Platform.OS === 'android') {
    // From Android 13 on the system refuses the storage unasked; its photo picker needs no permission.
    const names = { camera: CAMERA, storage: Platform.Version < 33 ? WRITE_EXTERNAL_STORAGE : null, album: null };
    const asked = wanted.flatMap((one) => names[one] ?? []);
    const answers = await PermissionsAndroid.requestMultiple(asked);
    return wanted.find((one) => names[one] && answers[names[one]] !== PermissionsAndroid.RESULTS.GRANTED);
  }
  for (const one of wanted) if (!(await isGranted(one))) return one;
  return undefined;
}

/** The client's own page in the system settings. */
export const openSettings = (): Promise<void> => Linking.openSettings();
