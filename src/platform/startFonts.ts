import { type FontSource, loadAsync } from 'expo-font';

/** Phones draw nothing until the icon font is loaded. */
export const startFonts = (fonts: Record<string, FontSource>): Promise<void> => loadAsync(fonts);
