import { NativeModules, Platform } from 'react-native';

export interface PictureShareOptions {
  /** Addresses, in the order chosen. */
  remoteImages: readonly string[];
}

/** Whether the pictures went out, as far as the phone tells; or why it wasn't tried, as `Refused` of `wechat`. */
export type Outcome = boolean | 'left' | 'unavailable';

interface ShareModule {
  sharePictureWithOptions(options: PictureShareOptions, answer?: (success: boolean) => void): void;
}

/** Shares several pictures of the shop with a WeChat friend. */
export const PictureShare = {
  /** Android has no answer. */
  share(options: PictureShareOptions, answer?: (outcome: Outcome) => void): void {
    const module = NativeModules.CQShare as ShareModule | undefined;
    if (!module) answer?.('unavailable');
    else if (Platform.OS === 'ios') module.sharePictureWithOptions(options, (success) => answer?.(success));
    else module.sharePictureWithOptions(options);
  },
};
