import { listOf } from '@/documents/screens';
import { personalizedPurchases } from './personalizedPurchases';

export const VodidiPurchasePersonalized = listOf(personalizedPurchases);
