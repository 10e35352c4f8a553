import { routesOf } from '@/core/route';

export const routes = routesOf(
  () => import('./offSiteScreens'),
  ['VodidiStorageTransferOrderRemote', 'VodidiStorageTransferOrderRemoteDetail'],
);
