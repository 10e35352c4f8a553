export * from './returns/returnScreens';
export * from './quality/qualityScreens';
