import { routesOf } from '@/core/route';

export const productionRoutes = routesOf(
  async () => (await import('../businessScreens')).businessScreens.production(),
  [
    'VodidiProdDefectiveRepair',
    'VodidiProdReworkDefective',
    'VodidiProdReworkDefectiveDetail',
    'VodidiProdTaskDismantling',
    'VodidiProdTaskDismantlingDetail',
    'VodidiProdTeamRollCall',
    'VodidiProdTeamReceive',
    'VodidiProdTeamReceiveDetail',
  ],
);
