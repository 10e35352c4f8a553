export * from './rework/reworkScreens';
export * from './collection/collectionScreens';
export * from './feeding/feedingScreens';
export * from './loading/loadingScreens';
export * from './shelves/shelfScreens';
export * from './equipment/equipmentScreens';
export * from './tooling/toolingScreens';
