import { detailOf, listOf } from '@/documents/screens';
import { feeding } from './feeding';

export const MomProductionFeeding = listOf(feeding);
export const MomProductionFeedingDetail = detailOf(feeding);
