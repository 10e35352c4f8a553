import type { Routes } from '@/core/route';

export const commercialRoutes: Routes = {
  VodidiCommercialOperate: () => import('./VodidiCommercialOperate'),
  VodidiCommercialCustomer: () => import('./VodidiCommercialCustomer'),
};
