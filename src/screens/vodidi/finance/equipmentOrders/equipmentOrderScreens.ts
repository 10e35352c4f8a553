import { detailOf, listOf } from '@/documents/screens';
import { equipmentOrders } from './equipmentOrders';

export const VodidiAssetsEquipmentPurchase = listOf(equipmentOrders);
export const VodidiAssetsEquipmentPurchaseDetail = detailOf(equipmentOrders);
