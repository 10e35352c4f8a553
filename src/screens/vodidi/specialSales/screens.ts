export * from './configured/configuredScreens';
export * from './openCustom/openCustomScreens';
export * from './personalized/personalizedScreens';
export * from './fiduciary/fiduciaryScreens';
