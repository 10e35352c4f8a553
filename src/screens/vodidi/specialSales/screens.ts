export * from './configured/configuredScreens';
export * from './fiduciary/fiduciaryScreens';
export * from './openCustom/openCustomScreens';
export * from './personalized/personalizedScreens';
export * from './bills/billScreens';
export * from './service/serviceScreens';
