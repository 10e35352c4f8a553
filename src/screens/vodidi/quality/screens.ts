export * from './inspectionScreens';
