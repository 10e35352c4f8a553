export * from './review/reviewScreens';
