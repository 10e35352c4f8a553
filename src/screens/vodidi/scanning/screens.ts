export * from './serialIn/screens';
export * from './stockIn/screens';
export * from './labelling/labellingScreens';
export { VodidiStorageNonStandardProduct } from './nonStandard/productDefinition';
export * from './placeholders/jobScreens';
export * from './web/webScreens';
export * from './stockOut/screens';
export { VodidiSaleScanTraceability } from './trace/VodidiSaleScanTraceability';
