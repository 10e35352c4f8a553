import { listOf } from '@/documents/screens';
import { accountCheck, availableBalances, availableOrders, cuts } from './supplierAccounts';

export const Zezeva2PurchaseBalance = listOf(availableBalances);
export const Zezeva2PurchaseAvailableOrderList = listOf(availableOrders);
export const Zezeva2PurchaseCut = listOf(cuts);
export const Zezeva2PurchaseAccountCheck = listOf(accountCheck);
