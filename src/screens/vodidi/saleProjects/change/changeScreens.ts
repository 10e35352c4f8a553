import { detailOf, listOf } from '@/documents/screens';
import { deliveryChanges, productChanges, termChanges } from './orderChanges';

const changes = [termChanges, productChanges, deliveryChanges];

export const VodidiSaleOrderChange = listOf(changes);
export const VodidiSaleOrderChangeDetail = detailOf(changes);
