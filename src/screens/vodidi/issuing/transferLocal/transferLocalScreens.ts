import { detailOf, listOf } from '@/documents/screens';
import { transferLocal } from './transferLocal';

export const VodidiStorageTransferLocal = listOf(transferLocal);
export const VodidiStorageTransferLocalDetail = detailOf(transferLocal);
