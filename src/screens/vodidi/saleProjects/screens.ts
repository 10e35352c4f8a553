export * from './placeholders/placeholderScreens';
export * from './independent/independentScreens';
export * from './change/changeScreens';
