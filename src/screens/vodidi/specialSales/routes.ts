import { routesOf } from '@/core/route';

export const specialSalesRoutes = routesOf(
  () => import('./screens'),
  [
    'VodidiSaleConfigOrder',
    'VodidiSaleConfigOrderDetail',
    'VodidiSaleAdvancedConfigOrder',
    'VodidiSaleAdvancedConfigOrderDetail',
    'VodidiSaleFiduciary',
    'VodidiSaleFiduciaryDetail',
    'VodidiSalePersonalized',
    'VodidiSalePersonalizedDetail',
    'VodidiSaleOpenCustom',
    'VodidiSaleOpenCustomDetail',
    'VodidiSaleBillOrderSale',
    'VodidiSaleBillOrderSaleDetail',
    'VodidiSaleServiceOrder',
    'VodidiSaleServiceOrderDetail',
    'VodidiSaleProcessingFee',
    'VodidiSaleProcessingFeeDetail',
  ],
);
