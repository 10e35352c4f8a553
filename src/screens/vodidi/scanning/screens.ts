export * from './stockIn/screens';
export * from './stockOut/screens';
