export * from './invoices/invoiceScreens';
