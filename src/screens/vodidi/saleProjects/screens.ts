export * from './placeholders/placeholderScreens';
