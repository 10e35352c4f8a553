export * from './complaints/complaintScreens';
export * from './repairs/repairScreens';
