import { detailOf, listOf } from '@/documents/screens';
import { purchaseComplaints } from './purchaseComplaints';
import { purchaseRepairs } from './purchaseRepairs';

export const VodidiPurchaseComplaint = listOf(purchaseComplaints);
export const VodidiPurchaseComplaintDetail = detailOf(purchaseComplaints);
export const VodidiPurchaseRepair = listOf(purchaseRepairs);
