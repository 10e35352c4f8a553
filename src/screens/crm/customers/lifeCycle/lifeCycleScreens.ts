/*
 * Turns each kind into a list screen. Apart from `CrmCustomerLifeCycle`, the exported names equal
 * the route strings passed to `records` in the life cycle tabs, so the two must be renamed
 * together.
 */
import { listOf } from '@/documents/screens';
import { earlyChances, expectations, interactions, stableChances, strategyChances } from './cooperation';
import { seedDefinition, targetRecords } from './definitionRecords';
import { lifeCycle } from './lifeCycle';

export const CrmCustomerLifeCycle = listOf(lifeCycle);
export const CrmCustomerSeedDefine = listOf(seedDefinition);
export const CrmCustomerLifeCycleView = listOf(targetRecords);
export const CrmCustomerEarlyExpectation = listOf(expectations);
export const CrmCustomerEarlyChance = listOf(earlyChances);
export const CrmCustomerStableChance = listOf(stableChances);
export const CrmCustomerStrategyChance = listOf(strategyChances);
export const CrmCustomerStableInteraction = listOf(interactions);
