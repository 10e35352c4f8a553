export * from './material/materialScreens';
export * from './sorted/sortedScreens';
export * from './circulation/circulationScreens';
export * from './tooling/toolingScreens';
export * from './drawings/drawingScreens';
