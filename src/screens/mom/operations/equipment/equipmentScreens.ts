import { CallList } from '@/documents/CallList';
import { detailOf, listOf } from '@/documents/screens';
import { startPage } from '../../kit/startPage';
import { equipmentFaults, reportFault } from './faults';
import { overhauls } from './overhauls';
import { preventiveMaintenance, preventiveReplacement } from './preventiveWork';
import { spotChecks } from './spotChecks';

export const MomDevicePreventiveReplace = listOf(preventiveReplacement);
export const MomDevicePreventiveMaintenance = listOf(preventiveMaintenance);
export const MomDeviceOverhaulManage = listOf(overhauls);
export const MomDeviceCheckManage = listOf(spotChecks);
export const MomDeviceCheckManageDetail = detailOf(spotChecks);
export const MomDeviceRepairReport = listOf(equipmentFaults, startPage(reportFault, 'hand', CallList));
