/*
 * Makes a list screen and a detail screen from each kind of purchase, so both screens of a kind
 * share one definition.
 */
import { detailOf, listOf } from '@/documents/screens';
import { nonContractPurchases } from './nonContractPurchases';
import { officeSupplies } from './officeSupplies';

export const VodidiControlNoContract = listOf(nonContractPurchases);
export const VodidiControlNoContractDetail = detailOf(nonContractPurchases);
export const VodidiControlOfficeSupplies = listOf(officeSupplies);
export const VodidiControlOfficeSuppliesDetail = detailOf(officeSupplies);
