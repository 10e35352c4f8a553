import { detailOf, listOf } from '@/documents/screens';
import { vehicleSale } from './vehicleSale';

export const VodidiStorageVehicleSale = listOf(vehicleSale);
export const VodidiStorageVehicleSaleDetail = detailOf(vehicleSale);
