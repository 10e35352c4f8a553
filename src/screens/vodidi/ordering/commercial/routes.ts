import type { Routes } from '@/frame/routes/route';

export const commercialRoutes: Routes = {
  VodidiCommercialHome: () => import('./VodidiCommercialHome'),
  VodidiCommercialOperate: () => import('./VodidiCommercialOperate'),
  VodidiCommercialCustomer: () => import('./VodidiCommercialCustomer'),
};
