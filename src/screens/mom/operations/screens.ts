export * from './rework/reworkScreens';
export * from './collection/collectionScreens';
export * from './feeding/feedingScreens';
export * from './loading/loadingScreens';
export * from './shelves/shelfScreens';
