import { listOf } from '@/documents/screens';
import { articleInspections } from './articleInspection';

export const MomQualityHeadTailInspection = listOf(articleInspections);
