import { detailOf, listOf } from '@/documents/screens';
import { generalOrders, gradedOrders } from './independentOrders';

export const VodidiSaleIndependent = listOf([generalOrders, gradedOrders]);
export const VodidiSaleIndependentDetail = detailOf([generalOrders, gradedOrders]);
