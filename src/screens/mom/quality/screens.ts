export * from './review/reviewScreens';
export * from './delivery/deliveryScreens';
export * from './trace/traceScreens';
export * from './articles/articleScreens';
export * from './patrol/patrolScreens';
export * from './processes/processScreens';
