export * from './serialOut/screens';
export * from './stockOut/screens';
export * from './transfer/screens';
export * from './labelling/labellingScreens';
export { VodidiStorageNonStandardProduct } from './nonStandard/productDefinition';
export * from './placeholders/jobScreens';
export * from './web/webScreens';
export { VodidiSaleScanTraceability } from './trace/VodidiSaleScanTraceability';
