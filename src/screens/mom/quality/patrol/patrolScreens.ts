import { listOf } from '@/documents/screens';
import { patrolInspections } from './patrolInspection';

export const MomQualityPatrolInspection = listOf(patrolInspections);
