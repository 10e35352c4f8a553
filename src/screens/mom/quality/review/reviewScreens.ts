import { detailOf, listOf } from '@/documents/screens';
import { reviewResult } from '../../kit/reviewResult';
import { reviews } from './reviews';

export const MomQualityDefective = listOf(reviews);
export const MomQualityDefectiveDetail = detailOf(reviewResult('不合格品审理详情'));
