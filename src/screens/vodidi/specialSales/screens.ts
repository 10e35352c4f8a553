export * from './maintenance/maintenanceScreens';
export * from './orderStatus/orderStatusScreens';
export * from './restock/restockScreens';
