export * from './projectDemands/projectDemandScreens';
export * from './orderSettings/settingScreens';
