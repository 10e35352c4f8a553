export * from './project/projectScreens';
