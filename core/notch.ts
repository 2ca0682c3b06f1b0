import { Dimensions, Platform } from 'react-native';

/** An iPhone with a notch, whose top and bottom edges need room. */
export function isIphoneX(): boolean {
  if (Platform.OS !== 'ios' || Platform.isPad || Platform.isTV) return false;
  const { width, height } = Dimensions.get('window');
  return Math.max(width, height) >= 812;
}

export const ifIphoneX = <A, B>(notched: A, other: B): A | B => (isIphoneX() ? notched : other);
