export * from './demand/demandScreens';
