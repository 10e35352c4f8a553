export * from './maintenance/maintenanceScreens';
export * from './tooling/toolingScreens';
