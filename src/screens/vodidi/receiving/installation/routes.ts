/*
 * Maps screen names to loaders, each of which runs its import when called. The picking and
 * requisition screens are named exports of one module, so their loaders rewrap the wanted export
 * as `default`.
 */
import type { Routes } from '@/core/route';

/**
 * A module is evaluated once, so these screens share one load.
 */
const install = () => import('./installScreens');

export const installationRoutes: Routes = {
  VodidiInstallStock: () => import('./VodidiInstallStock'),
  VodidiInstallPicking: async () => ({ default: (await install()).VodidiInstallPicking }),
  VodidiInstallPickingDetail: async () => ({ default: (await install()).VodidiInstallPickingDetail }),
  VodidiInstallRequisition: async () => ({ default: (await install()).VodidiInstallRequisition }),
  VodidiInstallRequisitionDetail: async () => ({ default: (await install()).VodidiInstallRequisitionDetail }),
  VodidiStorageCollarUse: () => import('../collarUse/VodidiStorageCollarUse'),
  VodidiStorageCollarUseDetail: () => import('../collarUse/VodidiStorageCollarUseDetail'),
};
