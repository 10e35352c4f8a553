export * from './assets/assetScreens';
