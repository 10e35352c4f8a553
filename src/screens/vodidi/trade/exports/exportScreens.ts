import { detailOf, listOf } from '@/documents/screens';
import { exportOrders, packingApprovals } from './exportOrders';

export const VodidiInterExportOrder = listOf(exportOrders);
export const VodidiInterExportOrderDetail = detailOf(exportOrders);
export const VodidiInterExportPackingApproval = listOf(packingApprovals);
