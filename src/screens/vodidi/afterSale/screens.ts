export * from './returns/returnScreens';
export * from './complaints/complaintScreens';
export * from './repairs/repairScreens';
export * from './quality/qualityScreens';
