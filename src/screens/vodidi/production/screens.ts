export * from './rework/reworkScreens';
export * from './teams/teamScreens';
export * from './installation/installScreens';
export * from './tasks/taskScreens';
export * from './lines/lineScreens';
