import { detailOf, listOf } from '@/documents/screens';
import { ecommerce } from './ecommerce';

export const VodidiStockoutEcommerce = listOf(ecommerce);
export const VodidiStockoutEcommerceDetail = detailOf(ecommerce);
