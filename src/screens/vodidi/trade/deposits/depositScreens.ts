import { detailOf, listOf } from '@/documents/screens';
import { importTrade } from '../kit/tradeSide';
import { tradeDeposits } from './tradeDeposits';

const importDeposits = tradeDeposits(importTrade);
export const VodidiInterImportDeposit = listOf(importDeposits);
export const VodidiInterImportDepositDetail = detailOf(importDeposits);
