import { detailOf, listOf } from '@/documents/screens';
import { intangiblePurchases } from './purchases';
import { registrations } from './registrations';

export const VodidiControlIntangibleRegister = listOf(registrations);
export const VodidiControlIntangibleRegisterDetail = detailOf(registrations);

export const VodidiControlIntangiblePurchase = listOf(intangiblePurchases);
export const VodidiControlIntangiblePurchaseDetail = detailOf(intangiblePurchases);
