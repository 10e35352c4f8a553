import { type FontSource, loadAsync } from 'expo-font';

/** Browsers draw the page at once, and the icons when their font is loaded. */
export const startFonts = async (fonts: Record<string, FontSource>): Promise<void> => void loadAsync(fonts).catch(() => undefined);
