import { detailOf, listOf } from '@/documents/screens';
import { repairBills } from './repairBills';
import { reworkRepairs } from './reworkRepairs';

export const VodidiSaleRepair = listOf(repairBills);
export const VodidiSaleRepairDetail = detailOf(repairBills);
export const VodidiProdReworkRepair = listOf(reworkRepairs);
export const VodidiProdReworkRepairDetail = detailOf(reworkRepairs);
