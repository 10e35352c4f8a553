export * from './bills/billScreens';
