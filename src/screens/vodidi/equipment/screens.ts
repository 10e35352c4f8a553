export * from './maintenance/maintenanceScreens';
export * from './tooling/toolingScreens';
export * from './parts/partsScreens';
export * from './technology/technologyScreens';
export * from './development/developmentScreens';
