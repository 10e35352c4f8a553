export * from './returns/returnScreens';
