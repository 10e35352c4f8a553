import { detailOf, listOf } from '@/documents/screens';
import { equipmentAssets } from './equipmentAssets';
import { financeLeases, lettings, ordinaryLeases } from './leases';
import { ledger } from './ledger';
import { purchases } from './purchases';
import { sales } from './sales';

export const VodidiAssetsPurchase = listOf(purchases);
export const VodidiAssetsPurchaseDetail = detailOf(purchases);

export const VodidiAssetsLedger = listOf(ledger);
export const VodidiAssetsLedgerDetail = detailOf(ledger);
export const VodidiAssetsEquipment = listOf(equipmentAssets);
export const VodidiAssetsEquipmentDetail = detailOf(equipmentAssets);

export const VodidiAssetsOrdinaryLease = listOf(ordinaryLeases);
export const VodidiAssetsOrdinaryLeaseDetail = detailOf(ordinaryLeases);
export const VodidiAssetsFinanceLease = listOf(financeLeases);
export const VodidiAssetsFinanceLeaseDetail = detailOf(financeLeases);
export const VodidiAssetsLeaseOut = listOf(lettings);
export const VodidiAssetsLeaseOutDetail = detailOf(lettings);

export const VodidiAssetsSale = listOf(sales);
export const VodidiAssetsSaleDetail = detailOf(sales);
