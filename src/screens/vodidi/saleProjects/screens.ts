export * from './customers/customerScreens';
export * from './demand/demandScreens';
