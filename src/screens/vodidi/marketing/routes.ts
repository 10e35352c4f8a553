import { routesOf } from '@/core/route';

export const marketingRoutes = routesOf(
  () => import('../businessScreens'),
  [
    'VodidiSaleGroup',
    'VodidiSalePolicyBaseAuthorization',
    'VodidiSalePolicyBaseAuthorizationDetail',
    'VodidiSalePolicyBase',
    'VodidiSalePolicyBaseDetail',
    'VodidiSalePolicyTying',
    'VodidiSalePolicyTyingDetail',
    'VodidiSalePolicyQuantity',
    'VodidiSalePolicyQuantityDetail',
    'VodidiSalePolicyFullDiscount',
    'VodidiSalePolicyFullDiscountDetail',
    'VodidiSalePolicyComeAccount',
    'VodidiSalePolicyComeAccountDetail',
    'VodidiSalePolicyCommission',
    'VodidiSalePolicyCommissionDetail',
    'VodidiSalePolicyCheckIn',
    'VodidiSalePolicyCheckInDetail',
    'VodidiSalePolicySeckillGroup',
    'VodidiSalePolicySeckillGroupDetail',
  ],
);
