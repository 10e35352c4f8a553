export * from './configured/configuredScreens';
export * from './fiduciary/fiduciaryScreens';
