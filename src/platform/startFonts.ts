import { type FontSource, loadAsync } from 'expo-font';

/** Phones draw nothing until the icons are there. */
export const startFonts = (fonts: Record<string, FontSource>): Promise<void> => loadAsync(fonts);
