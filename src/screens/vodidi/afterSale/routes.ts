import { routesOf } from '@/core/route';

export const afterSaleRoutes = routesOf(
  () => import('../businessScreens'),
  [
    'VodidiSaleAfterService',
    'VodidiSaleAfterServiceDetail',
    'VodidiSaleAfterAccessory',
    'VodidiSaleAfterAccessoryDetail',
    'VodidiSaleInstallService',
    'VodidiSaleInstallServiceDetail',
    'VodidiSaleInstallMaterial',
    'VodidiSalePromoVideo',
  ],
);
