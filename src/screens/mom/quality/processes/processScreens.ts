/*
 * Turns each inspection kind into a screen through listOf, with separate screens for discrete
 * procedures and for the pieces of one of them.
 */
import { listOf } from '@/documents/screens';
import { discretePieces, discreteWork, flowInspections, mutualInspection, productInspections } from './processInspections';

export const MomQualityDiscreteProcess = listOf(discreteWork);
/**
 * Has to be opened with a procedure as route parameters, because its list reads the id from there.
 */
export const MomQualityDiscreteProcessDetail = listOf(discretePieces);
export const MomQualityFlowProcess = listOf(flowInspections);
export const MomQualitySupplementProduct = listOf(productInspections);
export const MomQualityMutualProcess = listOf(mutualInspection);
