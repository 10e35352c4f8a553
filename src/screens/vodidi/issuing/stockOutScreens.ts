import { detailOf, listOf } from '@/documents/screens';
import { commodity } from './commodity/commodity';

export const VodidiStockoutCommodity = listOf(commodity);
export const VodidiStockoutCommodityDetail = detailOf(commodity);
