/*
 * Makes the list and detail screens from one document kind.
 */
import { detailOf, listOf } from '@/documents/screens';
import { improvements } from './improvements';

export const VodidiSaleImprove = listOf(improvements);
export const VodidiSaleImproveDetail = detailOf(improvements);
