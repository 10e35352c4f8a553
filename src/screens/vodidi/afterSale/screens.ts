export * from './afterSaleScreens';
