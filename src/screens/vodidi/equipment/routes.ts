import { routesOf } from '@/core/route';

export const equipmentRoutes = routesOf(
  async () => (await import('../businessScreens')).businessScreens.equipment(),
  [
    'VodidiDeviceMaintenanceRepair',
    'VodidiDeviceMaintenanceRepairDetail',
    'VodidiDeviceMaintenanceMaintain',
    'VodidiDeviceMaintenanceMaintainDetail',
    'VodidiDeviceMaintenanceTask',
    'VodidiDeviceMaintenanceTaskDetail',
    'VodidiDeviceMaintenanceUse',
    'VodidiDeviceMaintenanceUseDetail',
    'VodidiFrockBorrow',
    'VodidiFrockBorrowDetail',
    'VodidiDeviceToolingExternal',
    'VodidiDeviceToolingExternalDetail',
    'VodidiFrockScrap',
    'VodidiFrockScrapDetail',
    'VodidiFrockRepair',
    'VodidiFrockRepairDetail',
    'VodidiFrockRepairCost',
  ],
);
