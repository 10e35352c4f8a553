export * from './visits/visitScreens';
export * from './customerLists/CrmCommonCustomerList';
export * from './records/recordScreens';
export * from './salePlans/salePlanScreens';
export * from './maps/mapScreens';
export * from './projects/projectScreens';
export * from './leads/leadScreens';
export * from './tracking/trackingScreens';
