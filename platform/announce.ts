import { AccessibilityInfo, Platform } from 'react-native';

/** Has a text read out that shows for a moment only. Android's screen reader finds it by itself, an iPhone's doesn't. */
export function announce(text: string): void {
  if (Platform.OS === 'ios') AccessibilityInfo.announceForAccessibility(text);
}
