import { detailOf, listOf } from '@/documents/screens';
import { picking } from './picking';
import { requisition } from './requisition';

export const VodidiInstallPicking = listOf(picking);
export const VodidiInstallPickingDetail = detailOf(picking);
export const VodidiInstallRequisition = listOf(requisition);
export const VodidiInstallRequisitionDetail = detailOf(requisition);
