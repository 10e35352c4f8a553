import type { Routes } from '@/core/route';
import { commercialRoutes } from './commercial/routes';
import { mallRoutes } from './mall/routes';

export const orderingRoutes: Routes = {
  VodidiPurchaseDomestic: () => import('./orders/VodidiPurchaseDomestic'),
  VodidiPurchaseDomesticDetail: () => import('./orders/VodidiPurchaseDomesticDetail'),
  VodidiSaleOrder: () => import('./orders/VodidiSaleOrder'),
  VodidiSaleOrderDetail: () => import('./orders/VodidiSaleOrderDetail'),
  ...mallRoutes,
  ...commercialRoutes,
};
