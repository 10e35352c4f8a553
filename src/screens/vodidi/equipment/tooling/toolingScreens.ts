import { detailOf, listOf } from '@/documents/screens';
import { externalLoans } from './externalLoans';
import { loans } from './loans';
import { repairCosts } from './repairCosts';
import { repairs } from './repairs';
import { scraps } from './scraps';

export const VodidiFrockBorrow = listOf(loans);
export const VodidiFrockBorrowDetail = detailOf(loans);
export const VodidiDeviceToolingExternal = listOf(externalLoans);
export const VodidiDeviceToolingExternalDetail = detailOf(externalLoans);
export const VodidiFrockScrap = listOf(scraps);
export const VodidiFrockScrapDetail = detailOf(scraps);
export const VodidiFrockRepair = listOf(repairs);
export const VodidiFrockRepairDetail = detailOf(repairs);
export const VodidiFrockRepairCost = listOf(repairCosts);
