export * from './repairs/repairScreens';
