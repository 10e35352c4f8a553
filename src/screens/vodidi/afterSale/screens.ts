export * from './returns/returnScreens';
export * from './complaints/complaintScreens';
export * from './repairs/repairScreens';
export * from './quality/qualityScreens';
export * from './projectDemands/projectDemandScreens';
export * from './orderSettings/settingScreens';
export * from './afterSaleScreens';
