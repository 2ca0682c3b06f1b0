import { useRef, type RefObject } from 'react';
import type { View } from 'react-native';

/** Phones have no keyboard focus to give back. */
export function useFocusBack(_isOpen: boolean): void {}

/** Nor to take along. */
export const useFocusInside = (_isOpen: boolean): RefObject<View | null> => useRef(null);
