import { detailOf, listOf } from '@/documents/screens';
import { executionStandards } from './executionStandards';

export const VodidiQualityExecutionStandard = listOf(executionStandards);
export const VodidiQualityExecutionStandardDetail = detailOf(executionStandards);
