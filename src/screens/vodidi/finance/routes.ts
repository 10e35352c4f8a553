import { routesOf } from '@/core/route';

export const financeRoutes = routesOf(
  async () => (await import('../businessScreens')).businessScreens.finance(),
  [
    'VodidiAssetsPurchase',
    'VodidiAssetsPurchaseDetail',
    'VodidiAssetsLedger',
    'VodidiAssetsLedgerDetail',
    'VodidiAssetsEquipment',
    'VodidiAssetsEquipmentDetail',
    'VodidiAssetsOrdinaryLease',
    'VodidiAssetsOrdinaryLeaseDetail',
    'VodidiAssetsFinanceLease',
    'VodidiAssetsFinanceLeaseDetail',
    'VodidiAssetsLeaseOut',
    'VodidiAssetsLeaseOutDetail',
    'VodidiAssetsSale',
    'VodidiAssetsSaleDetail',
  ],
);
