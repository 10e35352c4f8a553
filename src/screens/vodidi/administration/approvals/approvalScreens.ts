import { demoApprovals, demoDetail } from '@/components/page/DemoStub';
import { detailOf, listOf } from '@/documents/screens';
import { exportRequests } from './exportRequests';
import { overdueOrders } from './overdueOrders';
import { scrapRequests } from './scrapRequests';

export const VodidiControlApprovalExport = listOf(exportRequests);
export const VodidiControlApprovalExportDetail = detailOf(exportRequests);
export const VodidiControlOverdueOrderApproval = listOf(overdueOrders);
export const VodidiControlOverdueOrderApprovalDetail = detailOf(overdueOrders);
export const VodidiControlScrapApproval = listOf(scrapRequests);
export const VodidiControlScrapApprovalDetail = detailOf(scrapRequests);

export const VodidiControlInferiorProducts = demoApprovals('次品出售', 'VodidiControlInferiorProductsDetail');
export const VodidiControlInferiorProductsDetail = demoDetail('次品出售-详情');
