export * from './inspectionScreens';
export * from './documents/documentScreens';
export * from './standards/standardScreens';
export * from './stock/stockScreens';
export * from './submissions/sampleScreens';
