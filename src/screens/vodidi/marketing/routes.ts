import { routesOf } from '@/core/route';

export const marketingRoutes = routesOf(
  () => import('../businessScreens'),
  [
    'VodidiSaleStore',
    'VodidiSaleStoreProduct',
    'VodidiSaleStoreDiscount',
    'VodidiSaleStorePromotion',
    'VodidiSaleStorePromotionDetail',
    'VodidiSaleAdSubsidy',
    'VodidiSaleAdSubsidyDetail',
    'VodidiSaleCutBill',
    'VodidiSaleCutBillDetail',
    'VodidiSaleGift',
    'VodidiSaleGiftDetail',
  ],
);
