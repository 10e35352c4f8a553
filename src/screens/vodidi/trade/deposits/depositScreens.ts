import { detailOf, listOf } from '@/documents/screens';
import { exportTrade, importTrade } from '../kit/tradeSide';
import { tradeDeposits } from './tradeDeposits';

const importDeposits = tradeDeposits(importTrade);
export const VodidiInterImportDeposit = listOf(importDeposits);
export const VodidiInterImportDepositDetail = detailOf(importDeposits);

const exportDeposits = tradeDeposits(exportTrade);
export const VodidiInterExportDeposit = listOf(exportDeposits);
export const VodidiInterExportDepositDetail = detailOf(exportDeposits);
