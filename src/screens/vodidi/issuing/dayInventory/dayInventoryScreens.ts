import { detailOf, listOf } from '@/documents/screens';
import { dayInventory } from './dayInventory';

export const VodidiStorageDayInventory = listOf(dayInventory);
export const VodidiStorageDayInventoryDetail = detailOf(dayInventory);
