import { routesOf } from '@/core/route';

export const saleProjectsRoutes = routesOf(
  () => import('./screens'),
  [
    'VodidiSaleCustomer',
    'VodidiSaleCustomerDetail',
    'VodidiSaleDemand',
    'VodidiSaleDemandDetail',
    'VodidiSaleDemandQuotation',
    'VodidiSaleDemandQuotationDetail',
    'VodidiSaleSampleApply',
    'VodidiSaleSampleApplyDetail',
  ],
);
