export * from './balances/balanceScreens';
export * from './borrowed/borrowedScreens';
export * from './cargo/cargoScreens';
export * from './placeholders/placeholderScreens';
export * from './orders/orderScreens';
export * from './invoices/invoiceScreens';
