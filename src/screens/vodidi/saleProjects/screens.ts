export * from './independent/independentScreens';
