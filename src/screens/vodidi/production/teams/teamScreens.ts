import { detailOf, listOf } from '@/documents/screens';
import { receipts } from './receipts';
import { rollCalls } from './rollCalls';

export const VodidiProdTeamRollCall = listOf(rollCalls);
export const VodidiProdTeamReceive = listOf(receipts);
export const VodidiProdTeamReceiveDetail = detailOf(receipts);
