import { routesOf } from '@/core/route';

export const saleProjectsRoutes = routesOf(
  () => import('./screens'),
  [
    'VodidiSaleDemand',
    'VodidiSaleDemandDetail',
    'VodidiSaleDemandQuotation',
    'VodidiSaleDemandQuotationDetail',
    'VodidiSaleSampleApply',
    'VodidiSaleSampleApplyDetail',
  ],
);
