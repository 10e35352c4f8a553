export * from './assets/assetScreens';
export * from './documents/documentScreens';
export { default as VodidiFinanceOverview } from './overview/VodidiFinanceOverview';
export { default as VodidiFinancePayableReconciliation } from './payables/VodidiFinancePayableReconciliation';
export * from './capital/capitalScreens';
export * from './invoices/invoiceScreens';
export * from './loans/loanScreens';
export * from './equipmentOrders/equipmentOrderScreens';
export * from './projects/projectScreens';
