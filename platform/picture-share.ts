import { NativeModules, Platform } from 'react-native';

export interface PictureShareOptions {
  /** Addresses, in the order chosen. */
  remoteImages: readonly string[];
}

interface ShareModule {
  sharePictureWithOptions(options: PictureShareOptions, answer?: (success: boolean) => void): void;
}

/** Shares several pictures of the shop with a WeChat friend. */
export const PictureShare = {
  /** Android has no answer. */
  share(options: PictureShareOptions, answer?: (success: boolean) => void): void {
    const module = NativeModules.CQShare as ShareModule | undefined;
    if (!module) answer?.(false);
    else if (Platform.OS === 'ios') module.sharePictureWithOptions(options, (success) => answer?.(success));
    else module.sharePictureWithOptions(options);
  },
};
