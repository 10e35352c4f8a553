import { routesOf } from '@/core/route';

export const administrationRoutes = routesOf(
  async () => (await import('../businessScreens')).businessScreens.administration(),
  [
    'VodidiControlAssetInsurance',
    'VodidiControlAssetInsuranceDetail',
    'VodidiControlLeaseIn',
    'VodidiControlLeaseInDetail',
    'VodidiControlSelfishVehicle',
    'VodidiControlSelfishVehicleDetail',
    'VodidiControlVehicleBestow',
    'VodidiControlVehicleBestowDetail',
    'VodidiControlCarService',
    'VodidiControlCarServiceDetail',
    'VodidiControlVehicleRepair',
    'VodidiControlVehicleRefueling',
    'VodidiControlVehicleRefuelingDetail',
  ],
);
