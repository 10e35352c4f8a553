export * from './limited/limitedScreens';
export * from './placeholders/placeholderScreens';
