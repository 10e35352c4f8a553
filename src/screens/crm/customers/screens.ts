export * from './visits/visitScreens';
