export * from './configured/configuredScreens';
