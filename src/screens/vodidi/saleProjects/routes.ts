import { routesOf } from '@/core/route';

export const saleProjectsRoutes = routesOf(
  () => import('./screens'),
  [
    'VodidiSaleCommerce',
    'VodidiSaleCommerceDetail',
    'VodidiSaleLimitPersonalized',
    'VodidiSaleLimitPersonalizedDetail',
    'VodidiSalePatternReview',
    'VodidiSalePatternReviewDetail',
    'VodidiSalePatternChecking',
    'VodidiSalePatternCheckingDetail',
    'VodidiSalePatternMass',
    'VodidiSalePatternMassDetail',
    'VodidiSaleServiceOrderMaterial',
    'VodidiSaleServiceOrderMaterialDetail',
    'VodidiSaleCargoFlowDetail',
    'VodidiSaleIndependent',
    'VodidiSaleIndependentDetail',
    'VodidiSaleOrderChange',
    'VodidiSaleOrderChangeDetail',
  ],
);
