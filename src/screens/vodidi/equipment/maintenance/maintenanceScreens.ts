/*
 * Builds the list and detail screens for repairs, upkeep, work tasks and requisitions of goods
 * from their document kinds. A list and its detail screen get the same kinds, so a kind added to
 * `repairs` or `upkeep` below reaches both screens at once.
 */
import { detailOf, listOf } from '@/documents/screens';
import { materialUse } from './materialUse';
import { insideRepairs, outsideRepairs } from './repairs';
import { workTasks } from './tasks';
import { irregularUpkeep, outsourcedUpkeep, regularUpkeep } from './upkeep';

const repairs = [insideRepairs, outsideRepairs];
const upkeep = [regularUpkeep, irregularUpkeep, outsourcedUpkeep];

export const VodidiDeviceMaintenanceRepair = listOf(repairs);
export const VodidiDeviceMaintenanceRepairDetail = detailOf(repairs);
export const VodidiDeviceMaintenanceMaintain = listOf(upkeep);
export const VodidiDeviceMaintenanceMaintainDetail = detailOf(upkeep);
export const VodidiDeviceMaintenanceTask = listOf(workTasks);
export const VodidiDeviceMaintenanceTaskDetail = detailOf(workTasks);
export const VodidiDeviceMaintenanceUse = listOf(materialUse);
export const VodidiDeviceMaintenanceUseDetail = detailOf(materialUse);
