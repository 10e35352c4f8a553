import { detailOf, listOf } from '@/documents/screens';
import { otherContracts } from './otherContracts';

export const VodidiControlContract = listOf(otherContracts);
export const VodidiControlContractDetail = detailOf(otherContracts);
