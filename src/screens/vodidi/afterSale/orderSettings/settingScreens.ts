import { detailOf, listOf } from '@/documents/screens';
import { priceSecrecy } from './priceSecrecy';
import { reformSettings } from './reformSettings';

export const VodidiProdReformProduct = listOf(reformSettings);
export const VodidiProdReformProductDetail = detailOf(reformSettings);
export const VodidiSalePriceSecrecy = listOf(priceSecrecy);
export const VodidiSalePriceSecrecyDetail = detailOf(priceSecrecy);
