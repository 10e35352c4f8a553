import type { Routes } from '@/core/route';

export const mallRoutes: Routes = {
  VodidiCollection: () => import('./VodidiCollection'),
  VodidiMallSupplierList: () => import('./VodidiMallSupplierList'),
  VodidiMallProductSearchList: () => import('./VodidiMallProductSearchList'),
  VodidiMallProductDetail: () => import('./VodidiMallProductDetail'),
  VodidiMallShopCart: () => import('./VodidiMallShopCart'),
  VodidiCheckInIndex: () => import('./VodidiCheckInIndex'),
};
