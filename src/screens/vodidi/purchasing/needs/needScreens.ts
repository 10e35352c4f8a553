import { listOf } from '@/documents/screens';
import { arrivalTimes } from './arrivalTimes';
import { makeOrBuy } from './makeOrBuy';
import { statistics } from './statistics';

export const VodidiPurchaseArrivalTime = listOf(arrivalTimes);
export const VodidiPurchaseMakeOrBuy = listOf(makeOrBuy);
export const VodidiPurchaseStatistics = listOf(statistics);
