import { routesOf } from '@/core/route';

export const lesRoutes = routesOf(
  async () => (await import('../vodidi/businessScreens')).businessScreens.logistics(),
  [
    'LesLineDemandPlan',
    'LesLineDemandPlanDetail',
    'LesProcessDemandPlan',
    'LesProcessDemandPlanDetail',
    'LesLineDeliveryWork',
    'LesLineDeliveryWorkDetail',
    'LesProcessDeliveryWork',
    'LesProcessDeliveryWorkDetail',
    'LesLineReplenish',
    'LesLineReplenishDetail',
    'LesProcessReplenish',
    'LesProcessReplenishDetail',
    'LesSortPlan',
    'LesSortPlanDetail',
    'LesSortWork',
  ],
);
