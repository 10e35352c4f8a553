import { detailOf, listOf } from '@/documents/screens';
import { promotions } from './promotions';
import { storeDiscounts, storeProducts } from './storeProducts';
import { stores } from './stores';

export const VodidiSaleStore = listOf(stores);
export const VodidiSaleStoreProduct = listOf(storeProducts);
export const VodidiSaleStoreDiscount = listOf(storeDiscounts);
export const VodidiSaleStorePromotion = listOf(promotions);
export const VodidiSaleStorePromotionDetail = detailOf(promotions);
