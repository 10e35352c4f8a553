export * from './stockOut/screens';
