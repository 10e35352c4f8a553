import { routesOf } from '@/core/route';

export const momQualityRoutes = routesOf(
  async () => (await import('@/screens/businessScreens')).businessScreens.manufacturingQuality(),
  [
    'MomQualityDefective',
    'MomQualityDefectiveDetail',
    'MomOperationDelivery',
    'MomOperationDeliveryDetail',
    'MomOperationAcceptanceTest',
    'MomOperationAcceptanceTestDetail',
    'MomQualityProductTrace',
    'MomQualityProductTraceDetail',
    'MomQualityDiscreteProcess',
    'MomQualityDiscreteProcessDetail',
    'MomQualityFlowProcess',
    'MomQualitySupplementProduct',
    'MomQualityMutualProcess',
    'MomQualityPatrolInspection',
    'MomQualityHeadTailInspection',
  ],
);
