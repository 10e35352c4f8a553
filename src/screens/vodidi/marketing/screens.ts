export * from './stores/storeScreens';
export * from './records/recordScreens';
