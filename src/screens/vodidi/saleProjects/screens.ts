export * from './placeholders/placeholderScreens';
export * from './independent/independentScreens';
