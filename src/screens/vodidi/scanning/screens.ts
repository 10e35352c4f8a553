export * from './labelling/labellingScreens';
export * from './placeholders/jobScreens';
export * from './web/webScreens';
export * from './stockOut/screens';
export { VodidiSaleScanTraceability } from './trace/VodidiSaleScanTraceability';
