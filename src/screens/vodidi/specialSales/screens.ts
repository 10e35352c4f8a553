export * from './maintenance/maintenanceScreens';
export * from './orderStatus/orderStatusScreens';
