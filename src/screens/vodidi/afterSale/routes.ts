import { routesOf } from '@/core/route';

export const afterSaleRoutes = routesOf(
  () => import('../businessScreens'),
  [
    'VodidiSaleProjectDemand',
    'VodidiSaleProjectDemandDetail',
    'VodidiProdReformProduct',
    'VodidiProdReformProductDetail',
    'VodidiSalePriceSecrecy',
    'VodidiSalePriceSecrecyDetail',
  ],
);
