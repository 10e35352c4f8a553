export * from './serialIn/screens';
export * from './stockIn/screens';
export * from './stockOut/screens';
