export * from './stockOut/screens';
export * from './transfer/screens';
