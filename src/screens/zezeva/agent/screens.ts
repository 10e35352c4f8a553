export * from './orders/orderScreens';
export * from './invoices/invoiceScreens';
