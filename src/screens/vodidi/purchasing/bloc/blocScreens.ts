import { detailOf, listOf } from '@/documents/screens';
import { blocPurchases } from './blocPurchases';

export const VodidiPurchaseBloc = listOf(blocPurchases);
export const VodidiPurchaseBlocDetail = detailOf(blocPurchases);
