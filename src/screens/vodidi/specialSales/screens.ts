export * from './configured/configuredScreens';
export * from './personalized/personalizedScreens';
