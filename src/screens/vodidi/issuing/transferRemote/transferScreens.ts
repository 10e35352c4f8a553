import { detailOf, listOf } from '@/documents/screens';
import { relocations, transfers } from './transfers';

export const VodidiStorageTransferRemote = listOf([transfers, relocations]);
export const VodidiStorageTransferRemoteDetail = detailOf([transfers, relocations]);
