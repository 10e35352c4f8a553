export * from './placeholders/placeholderScreens';
export * from './orders/orderScreens';
export * from './invoices/invoiceScreens';
