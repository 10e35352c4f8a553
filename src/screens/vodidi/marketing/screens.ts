export * from './stores/storeScreens';
