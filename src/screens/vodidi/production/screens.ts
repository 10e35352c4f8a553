export * from './rework/reworkScreens';
export * from './teams/teamScreens';
export * from './installation/installScreens';
