import type { TextStyle, ViewStyle } from 'react-native';

/** Styles that make a list stop exactly at a row. Phones need none. */
export const snapping: { list?: ViewStyle; row?: TextStyle; reportsEnd: boolean } = { reportsEnd: true };
