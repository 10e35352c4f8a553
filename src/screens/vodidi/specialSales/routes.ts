import { routesOf } from '@/core/route';

export const specialSalesRoutes = routesOf(
  () => import('./screens'),
  [
    'VodidiSaleBillOrderSale',
    'VodidiSaleBillOrderSaleDetail',
    'VodidiSaleServiceOrder',
    'VodidiSaleServiceOrderDetail',
    'VodidiSaleProcessingFee',
    'VodidiSaleProcessingFeeDetail',
  ],
);
