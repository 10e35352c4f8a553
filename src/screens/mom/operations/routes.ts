import { routesOf } from '@/core/route';

export const momOperationsRoutes = routesOf(
  async () => (await import('../../vodidi/businessScreens')).businessScreens.manufacturingOperations(),
  [
    'MomProductionLineRework',
    'MomProductionProcedureRework',
    'MomProductionFeeding',
    'MomProductionFeedingDetail',
    'MomProductionUnqualifiedCollect',
    'MomProductionUnqualifiedCollectDetail',
    'MomScanLoading',
    'MomScanUnloading',
    'MomShelvesManage',
    'MomShelvesProdwork',
    'MomToolingReplace',
    'MomToolingInstall',
    'MomCuttingToolReplace',
    'MomDevicePreventiveReplace',
    'MomDevicePreventiveMaintenance',
    'MomDeviceOverhaulManage',
    'MomDeviceRepairReport',
    'MomDeviceCheckManage',
    'MomDeviceCheckManageDetail',
  ],
);
