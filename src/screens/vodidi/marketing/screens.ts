export * from './groups/groupScreens';
export * from './policies/policyScreens';
export * from './stores/storeScreens';
export * from './records/recordScreens';
