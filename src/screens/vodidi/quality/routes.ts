import { routesOf } from '@/core/route';

export const qualityRoutes = routesOf(
  async () => (await import('../businessScreens')).businessScreens.quality(),
  [
    'VodidiQualityPurchaseInspection',
    'VodidiQualityPurchaseInspectionDetail',
    'VodidiQualityProductInspection',
    'VodidiQualityProductInspectionDetail',
    'VodidiQualityReturnInspection',
    'VodidiQualityReturnInspectionDetail',
    'VodidiQualityDismantledInspection',
    'VodidiQualityDismantledInspectionDetail',
    'VodidiQualitySamplingInspection',
    'VodidiQualitySamplingInspectionDetail',
    'VodidiQualityFirstInspection',
    'VodidiQualityFirstInspectionDetail',
    'VodidiQualityNonconformingReview',
    'VodidiQualityNonconformingReviewDetail',
  ],
);
