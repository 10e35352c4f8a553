import { detailOf, listOf } from '@/documents/screens';
import { reviewResult } from '../../kit/reviewResult';
import { collections } from './collections';

export const MomProductionUnqualifiedCollect = listOf(collections);
export const MomProductionUnqualifiedCollectDetail = detailOf(reviewResult('不合格品收集详情'));
