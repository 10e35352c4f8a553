export * from './rework/reworkScreens';
export * from './teams/teamScreens';
