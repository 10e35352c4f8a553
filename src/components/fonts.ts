/** The fonts to load before anything is drawn, by family. */
export const fonts = { icons: require('@/assets/icons.ttf') as number };
