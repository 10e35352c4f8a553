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
    'VodidiProdInstallProject',
    'VodidiProdInstallProjectDetail',
    'VodidiProdInstallTeam',
    'VodidiProdInstallTeamDetail',
    'VodidiProdInstallBom',
    'VodidiProdInstallBomDetail',
    'VodidiProdInstallReceive',
    'VodidiProdInstallReceiveDetail',
    'VodidiProdInstallTask',
    'VodidiProdInstallTaskDetail',
  ],
);
