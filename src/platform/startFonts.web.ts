import { type FontSource, loadAsync } from 'expo-font';

/** A browser puts the icons in once they have come; the page does not wait. */
export const startFonts = async (fonts: Record<string, FontSource>): Promise<void> => void loadAsync(fonts).catch(() => undefined);
