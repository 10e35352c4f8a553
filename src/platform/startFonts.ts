import { type FontSource, loadAsync } from 'expo-font';

/** Phones draw nothing until the icon font is loaded. Android copies it first: a full device goes without icons. */
export const startFonts = (fonts: Record<string, FontSource>): Promise<void> => loadAsync(fonts).catch(() => undefined);
