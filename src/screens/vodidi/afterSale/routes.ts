import { routesOf } from '@/core/route';

export const afterSaleRoutes = routesOf(
  () => import('../businessScreens'),
  [
    'VodidiSaleReturn',
    'VodidiSaleReturnDetail',
    'VodidiPurchaseReturn',
    'VodidiPurchaseReturnDetail',
    'VodidiSaleComplaint',
    'VodidiSaleComplaintDetail',
    'VodidiSaleRepair',
    'VodidiSaleRepairDetail',
    'VodidiProdReworkRepair',
    'VodidiProdReworkRepairDetail',
    'VodidiQualityReturnInvestigation',
    'VodidiQualityReturnInvestigationDetail',
    'VodidiQualityQualityFreeze',
    'VodidiQualityQualityFreezeDetail',
    'VodidiSaleProjectDemand',
    'VodidiSaleProjectDemandDetail',
    'VodidiProdReformProduct',
    'VodidiProdReformProductDetail',
    'VodidiSalePriceSecrecy',
    'VodidiSalePriceSecrecyDetail',
  ],
);
