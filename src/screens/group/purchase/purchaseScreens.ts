/*
 * Makes the list screen from the kind of group purchases.
 */
import { listOf } from '@/documents/screens';
import { groupPurchases } from './groupPurchases';

export const GroupPurchase = listOf(groupPurchases);
