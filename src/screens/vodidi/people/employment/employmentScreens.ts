import { detailOf, listOf } from '@/documents/screens';
import { agreements } from './agreements';
import { borrowings } from './borrowings';
import { probations } from './probations';
import { resignationHandling } from './resignationHandling';
import { resignations } from './resignations';

export const VodidiEmployeeProbation = listOf(probations);
export const VodidiEmployeeProbationDetail = detailOf(probations);
export const VodidiEmployeeContract = listOf(agreements);
export const VodidiEmployeeContractDetail = detailOf(agreements);
export const VodidiEmployeeBorrow = listOf(borrowings);
export const VodidiEmployeeBorrowDetail = detailOf(borrowings);
export const VodidiEmployeeResign = listOf(resignations);
export const VodidiEmployeeResignDetail = detailOf(resignations);
export const VodidiEmployeeResignation = listOf(resignationHandling);
export const VodidiEmployeeResignationDetail = detailOf(resignationHandling);
