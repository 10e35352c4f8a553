import { detailOf, listOf } from '@/documents/screens';
import { defectiveRepair } from './defectiveRepair';
import { dismantlingTasks } from './dismantling';
import { reworkDefective } from './reworkDefective';

export const VodidiProdDefectiveRepair = listOf(defectiveRepair);
export const VodidiProdReworkDefective = listOf(reworkDefective);
export const VodidiProdReworkDefectiveDetail = detailOf(reworkDefective);
export const VodidiProdTaskDismantling = listOf(dismantlingTasks);
export const VodidiProdTaskDismantlingDetail = detailOf(dismantlingTasks);
