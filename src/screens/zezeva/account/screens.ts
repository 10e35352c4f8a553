export * from './placeholders/placeholderScreens';
export * from './invoices/invoiceScreens';
