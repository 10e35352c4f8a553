import { detailOf, listOf } from '@/documents/screens';
import { lineJobs } from './lineJobs';
import { productionLines } from './productionLines';

export const VodidiProdProductionLine = listOf(productionLines);
export const VodidiProdProductionLineDetail = detailOf(productionLines);
export const VodidiProdLineJob = listOf(lineJobs);
