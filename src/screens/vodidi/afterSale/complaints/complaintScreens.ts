import { detailOf, listOf } from '@/documents/screens';
import { saleComplaints } from './complaints';

export const VodidiSaleComplaint = listOf(saleComplaints);
export const VodidiSaleComplaintDetail = detailOf(saleComplaints);
