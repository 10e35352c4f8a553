export * from './files/fileScreens';
export * from './limited/limitedScreens';
export * from './placeholders/placeholderScreens';
export * from './orders/orderScreens';
export * from './invoices/invoiceScreens';
export * from './welfare/welfareScreens';
