export * from './placeholders/placeholderScreens';
export * from './independent/independentScreens';
export * from './customers/customerScreens';
export * from './demand/demandScreens';
export * from './project/projectScreens';
