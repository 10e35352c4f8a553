export {
  MomOverviewProductionMonitor,
  MomOverviewProductLineOee,
  MomOverviewQualityMonitor,
  MomOverviewScheduledTask,
} from './monitors/monitors';
export { default as MomOverview } from './overview/MomOverview';
export { MomOverviewOrderDay, MomOverviewOrderFifteen, MomOverviewOrderMonth, MomOverviewOrderSeven } from './overview/orders';
export * from './procedures/procedureScreens';
