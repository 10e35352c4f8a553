import { routesOf } from '@/core/route';

export const momReportingRoutes = routesOf(
  async () => (await import('@/screens/businessScreens')).businessScreens.manufacturingReporting(),
  [
    'MomOverview',
    'MomOverviewOrderSeven',
    'MomOverviewOrderFifteen',
    'MomOverviewOrderDay',
    'MomOverviewOrderMonth',
    'MomOverviewProductionMonitor',
    'MomOverviewProductLineOee',
    'MomOverviewQualityMonitor',
    'MomOverviewScheduledTask',
    'MomProcedureReport',
    'MomScanReportProcess',
    'MomWholeLineReport',
    'MomScanReportPackage',
    'MomScanReportCharacter',
    'MomScanReportAssembly',
    'MomScanReportAssemblyWork',
    'MomScanReportAssemblyWorkDetail',
    'MomScanReportSpecialProduct',
    'MomWorkHourApproval',
    'MomWorkRecord',
  ],
);
