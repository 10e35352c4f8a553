export * from './placeholders/jobScreens';
export * from './web/webScreens';
