export * from './contract/contractScreens';
export * from './demand/demandScreens';
export * from './files/fileScreens';
export * from './orderStatusScreens';
export * from './needs/needScreens';
export * from './placeholders/placeholderScreens';
