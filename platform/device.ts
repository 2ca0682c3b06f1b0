import * as Application from 'expo-application';
import { modelName } from 'expo-device';
import { Platform } from 'react-native';

/** The maker's name of the phone's model. */
export const model = modelName ?? '';

/** Identifies this phone, or this browser, for as long as the client stays installed. */
export const uniqueId = async (): Promise<string> =>
  Platform.OS === 'android' ? Application.getAndroidId() : ((await Application.getIosIdForVendorAsync()) ?? '');
