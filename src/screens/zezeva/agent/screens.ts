export * from './accounts/accountScreens';
export * from './preOrders/preOrderScreens';
