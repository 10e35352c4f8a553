import { detailOf, listOf } from '@/documents/screens';
import { outboundWeighing } from '../../receiving/weighing/weighing';

export const VodidiStockoutWeigh = listOf(outboundWeighing);
export const VodidiStockoutWeighDetail = detailOf(outboundWeighing);
