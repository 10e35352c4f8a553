import { detailOf, listOf } from '@/documents/screens';
import { appliedAccessories, serviceAccessories } from './accessories/accessorySales';
import { repairs } from './repairs/repairs';

export const VodidiSaleAfterService = listOf([repairs, serviceAccessories]);
export const VodidiSaleAfterServiceDetail = detailOf([repairs, serviceAccessories]);
export const VodidiSaleAfterAccessory = listOf(appliedAccessories);
export const VodidiSaleAfterAccessoryDetail = detailOf(appliedAccessories);
