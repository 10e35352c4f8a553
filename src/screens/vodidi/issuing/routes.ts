import type { Routes } from '@/core/route';
import { routes as feed } from './feed/routes';
import { routes as picking } from './picking/routes';
import { routes as installation } from './installation/routes';
import { routes as transferRemote } from './transferRemote/routes';
import { routes as transferLocal } from './transferLocal/routes';
import { routes as offSite } from './offSite/routes';
import { routes as exchange } from './exchange/routes';
import { routes as ecommerce } from './ecommerce/routes';
import { routes as forklift } from './forklift/routes';
import { routes as rules } from './rules/routes';
import { routes as vehicleSale } from './vehicleSale/routes';
import { routes as weighing } from './weighing/routes';
import { routes as shelving } from './shelving/routes';

const stockOut = () => import('./stockOutScreens');

export const issuingRoutes: Routes = {
  VodidiStockoutCommodity: async () => ({ default: (await stockOut()).VodidiStockoutCommodity }),
  VodidiStockoutCommodityDetail: async () => ({ default: (await stockOut()).VodidiStockoutCommodityDetail }),
  VodidiStockoutUse: async () => ({ default: (await stockOut()).VodidiStockoutUse }),
  VodidiStockoutUseDetail: async () => ({ default: (await stockOut()).VodidiStockoutUseDetail }),
  VodidiStockoutRemote: async () => ({ default: (await stockOut()).VodidiStockoutRemote }),
  VodidiStockoutRemoteDetail: async () => ({ default: (await stockOut()).VodidiStockoutRemoteDetail }),
  VodidiStockoutDefective: async () => ({ default: (await stockOut()).VodidiStockoutDefective }),
  VodidiStockoutDefectiveDetail: async () => ({ default: (await stockOut()).VodidiStockoutDefectiveDetail }),
  VodidiStockoutDismantling: async () => ({ default: (await stockOut()).VodidiStockoutDismantling }),
  VodidiStockoutDismantlingDetail: async () => ({ default: (await stockOut()).VodidiStockoutDismantlingDetail }),
  ...feed,
  ...picking,
  ...installation,
  ...transferRemote,
  ...transferLocal,
  ...offSite,
  ...exchange,
  ...ecommerce,
  ...forklift,
  ...rules,
  ...vehicleSale,
  ...weighing,
  ...shelving,
};
