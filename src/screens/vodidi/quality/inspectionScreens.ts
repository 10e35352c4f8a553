import { detailOf, listOf } from '@/documents/screens';
import { articlePlans } from './articles/articlePlans';
import { dismantled, processSamples, products, purchases, returns } from './goods/goodsSources';
import { reviews } from './review/nonconforming';

export const VodidiQualityPurchaseInspection = listOf(purchases);
export const VodidiQualityPurchaseInspectionDetail = detailOf(purchases);
export const VodidiQualityProductInspection = listOf(products);
export const VodidiQualityProductInspectionDetail = detailOf(products);
export const VodidiQualityReturnInspection = listOf(returns);
export const VodidiQualityReturnInspectionDetail = detailOf(returns);
export const VodidiQualityDismantledInspection = listOf(dismantled);
export const VodidiQualityDismantledInspectionDetail = detailOf(dismantled);
export const VodidiQualitySamplingInspection = listOf(processSamples);
export const VodidiQualitySamplingInspectionDetail = detailOf(processSamples);
export const VodidiQualityFirstInspection = listOf(articlePlans);
export const VodidiQualityFirstInspectionDetail = detailOf(articlePlans);
export const VodidiQualityNonconformingReview = listOf(reviews);
export const VodidiQualityNonconformingReviewDetail = detailOf(reviews);
