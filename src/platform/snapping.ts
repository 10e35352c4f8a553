import type { TextStyle, ViewStyle } from 'react-native';

/** How a list rests on its rows. Phones do it by themselves. */
export const snapping: { list?: ViewStyle; row?: TextStyle; reportsEnd: boolean } = { reportsEnd: true };
