export * from './rework/reworkScreens';
