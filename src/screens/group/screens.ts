export * from './distribution/distributionScreens';
