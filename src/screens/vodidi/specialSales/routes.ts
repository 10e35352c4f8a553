import { routesOf } from '@/core/route';

export const specialSalesRoutes = routesOf(
  () => import('./screens'),
  [
    'VodidiSaleConfigOrder',
    'VodidiSaleConfigOrderDetail',
    'VodidiSaleAdvancedConfigOrder',
    'VodidiSaleAdvancedConfigOrderDetail',
    'VodidiSalePersonalized',
    'VodidiSalePersonalizedDetail',
    'VodidiSaleOpenCustom',
    'VodidiSaleOpenCustomDetail',
    'VodidiSaleFiduciary',
    'VodidiSaleFiduciaryDetail',
  ],
);
