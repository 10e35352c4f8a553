export * from './material/materialScreens';
export * from './sorted/sortedScreens';
