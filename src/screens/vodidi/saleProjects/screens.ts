export * from './placeholders/placeholderScreens';
export * from './independent/independentScreens';
export * from './customers/customerScreens';
export * from './demand/demandScreens';
export * from './project/projectScreens';
export * from './contract/contractScreens';
export * from './markup/markupScreens';
export * from './improvement/improvementScreens';
