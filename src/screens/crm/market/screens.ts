export * from './charts/chartScreens';
export * from './statistics/placeholderScreens';
export * from './statistics/statisticsScreens';
export * from './behaviour/behaviourScreens';
export * from './marketScreens';
export * from './opportunities/opportunityScreens';
export * from './tasks/taskScreens';
