import { detailOf, listOf } from '@/documents/screens';
import { dispatchedTasks, productTasks } from './tasks';

export const VodidiProdTaskDispatching = listOf(dispatchedTasks);
export const VodidiProdTaskDispatchingDetail = detailOf(dispatchedTasks);
export const VodidiProdTaskProduct = listOf(productTasks);
export const VodidiProdTaskProductDetail = detailOf(productTasks);
