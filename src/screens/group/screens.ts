export * from './distribution/distributionScreens';
export * from './approvals/approvalScreens';
export * from './documents/documentScreens';
export * from './purchase/purchaseScreens';
export * from './sales/saleScreens';
