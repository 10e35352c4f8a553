export * from './serialOut/screens';
export * from './stockOut/screens';
export * from './transfer/screens';
