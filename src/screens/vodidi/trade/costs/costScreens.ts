import { detailOf, listOf } from '@/documents/screens';
import { exportTrade, importTrade } from '../kit/tradeSide';
import { tradeCosts } from './tradeCosts';

const importCosts = tradeCosts(importTrade);
export const VodidiInterImportCost = listOf(importCosts);
export const VodidiInterImportCostDetail = detailOf(importCosts);

const exportCosts = tradeCosts(exportTrade);
export const VodidiInterExportCost = listOf(exportCosts);
export const VodidiInterExportCostDetail = detailOf(exportCosts);
