export * from './orders/orderScreens';
