import { detailOf, listOf } from '@/documents/screens';
import { craftPurchases } from './craftPurchases';
import { partsRequisitions } from './spareParts';
import { toolReceipts, toolScraps } from './tools';

export const VodidiDevicePartsReceive = listOf(partsRequisitions);
export const VodidiDevicePartsReceiveDetail = detailOf(partsRequisitions);
export const VodidiCraftEquipPurchase = listOf(craftPurchases);
export const VodidiCraftEquipPurchaseDetail = detailOf(craftPurchases);
export const VodidiToolReceive = listOf(toolReceipts);
export const VodidiToolReceiveDetail = detailOf(toolReceipts);
export const VodidiToolScrap = listOf(toolScraps);
export const VodidiToolScrapDetail = detailOf(toolScraps);
