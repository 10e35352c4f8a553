export * from './bills/billScreens';
export * from './service/serviceScreens';
