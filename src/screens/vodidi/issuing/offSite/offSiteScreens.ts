import { detailOf, listOf } from '@/documents/screens';
import { offSiteOrders } from './offSiteOrders';

export const VodidiStorageTransferOrderRemote = listOf(offSiteOrders);
export const VodidiStorageTransferOrderRemoteDetail = detailOf(offSiteOrders);
