export * from './maintenance/maintenanceScreens';
