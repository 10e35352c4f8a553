export * from './groups/groupScreens';
export * from './policies/policyScreens';
