import type { RefObject } from 'react';
import type { ScrollView } from 'react-native';

/** Phones have no mouse to swipe with. */
export function useMouseSwipe(_row: RefObject<ScrollView | null>): void {}
