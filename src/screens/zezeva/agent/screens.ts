export * from './orders/orderScreens';
export * from './invoices/invoiceScreens';
export * from './accounts/accountScreens';
export * from './preOrders/preOrderScreens';
