export * from './contract/contractScreens';
export * from './demand/demandScreens';
export * from './files/fileScreens';
export * from './orderStatusScreens';
