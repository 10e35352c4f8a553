import { detailOf, listOf } from '@/documents/screens';
import { adSubsidies } from './adSubsidies';
import { cutBills } from './cutBills';
import { gifts } from './gifts';

export const VodidiSaleAdSubsidy = listOf(adSubsidies);
export const VodidiSaleAdSubsidyDetail = detailOf(adSubsidies);
export const VodidiSaleCutBill = listOf(cutBills);
export const VodidiSaleCutBillDetail = detailOf(cutBills);
export const VodidiSaleGift = listOf(gifts);
export const VodidiSaleGiftDetail = detailOf(gifts);
