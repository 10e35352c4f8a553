export * from './configured/configuredScreens';
export * from './personalized/personalizedScreens';
export * from './fiduciary/fiduciaryScreens';
