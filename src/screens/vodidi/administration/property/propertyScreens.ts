/*
 * Builds a list screen and a detail screen from each of the five property definitions, so both
 * screens of a pair follow the same one. `rentSale` is an array of two kinds, so its screens cover
 * leases and sales together.
 */
import { detailOf, listOf } from '@/documents/screens';
import { land } from './land';
import { materials } from './materials';
import { realEstate } from './realEstate';
import { rentSale } from './rentSale';
import { upkeep } from './upkeep';

export const VodidiControlLandPurchase = listOf(land);
export const VodidiControlLandPurchaseDetail = detailOf(land);

export const VodidiControlRealEstate = listOf(realEstate);
export const VodidiControlRealEstateDetail = detailOf(realEstate);

export const VodidiControlPropertyRentSale = listOf(rentSale);
export const VodidiControlPropertyRentSaleDetail = detailOf(rentSale);

export const VodidiControlPropertyMaintenance = listOf(upkeep);
export const VodidiControlPropertyMaintenanceDetail = detailOf(upkeep);

export const VodidiControlMaintenanceReceive = listOf(materials);
export const VodidiControlMaintenanceReceiveDetail = detailOf(materials);
