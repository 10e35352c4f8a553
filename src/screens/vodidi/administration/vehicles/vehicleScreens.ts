import { detailOf, listOf } from '@/documents/screens';
import { maintenance } from './maintenance';
import { ownReports, OwnReportsPage } from './ownReports';
import { ownVehicles } from './ownVehicles';
import { refuelling } from './refuelling';
import { vehicleUse } from './vehicleUse';

export const VodidiControlSelfishVehicle = listOf(ownVehicles);
export const VodidiControlSelfishVehicleDetail = detailOf(ownVehicles);
export const VodidiControlVehicleBestow = listOf(vehicleUse);
export const VodidiControlVehicleBestowDetail = detailOf(vehicleUse);
export const VodidiControlCarService = listOf(maintenance);
export const VodidiControlCarServiceDetail = detailOf(maintenance);
export const VodidiControlVehicleRepair = listOf(ownReports, OwnReportsPage);
export const VodidiControlVehicleRefueling = listOf(refuelling);
export const VodidiControlVehicleRefuelingDetail = detailOf(refuelling);
