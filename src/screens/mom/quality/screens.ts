export * from './review/reviewScreens';
export * from './delivery/deliveryScreens';
export * from './trace/traceScreens';
