import { detailOf, listOf } from '@/documents/screens';
import { importTrade } from '../kit/tradeSide';
import { tradeCosts } from './tradeCosts';

const importCosts = tradeCosts(importTrade);
export const VodidiInterImportCost = listOf(importCosts);
export const VodidiInterImportCostDetail = detailOf(importCosts);
