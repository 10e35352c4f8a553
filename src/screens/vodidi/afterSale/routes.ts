import { routesOf } from '@/core/route';

export const afterSaleRoutes = routesOf(
  () => import('../businessScreens'),
  [
    'VodidiSaleReturn',
    'VodidiSaleReturnDetail',
    'VodidiPurchaseReturn',
    'VodidiPurchaseReturnDetail',
    'VodidiQualityReturnInvestigation',
    'VodidiQualityReturnInvestigationDetail',
    'VodidiQualityQualityFreeze',
    'VodidiQualityQualityFreezeDetail',
  ],
);
