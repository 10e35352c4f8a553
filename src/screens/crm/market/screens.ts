export * from './charts/chartScreens';
export * from './statistics/placeholderScreens';
export * from './statistics/statisticsScreens';
