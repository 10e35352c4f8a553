import { routesOf } from '@/core/route';

export const saleProjectsRoutes = routesOf(
  () => import('./screens'),
  [
    'VodidiSaleServiceProjectPool',
    'VodidiSaleServiceProjectApply',
    'VodidiSaleServiceProjectApplyDetail',
    'VodidiSaleServiceProjectTask',
    'VodidiSaleServiceProjectTaskDetail',
    'VodidiSaleServiceProjectDocument',
    'VodidiSaleServiceProjectDocumentDetail',
    'VodidiSaleProductProjectPool',
    'VodidiSaleProductProjectApply',
    'VodidiSaleProductProjectApplyDetail',
    'VodidiSaleProductProjectTask',
    'VodidiSaleProductProjectTaskDetail',
    'VodidiSaleProductProjectDocument',
    'VodidiSaleProductProjectDocumentDetail',
  ],
);
