import { type Routes, routesOf } from '@/core/route';
import { routes as feed } from './feed/routes';
import { routes as picking } from './picking/routes';
import { routes as installation } from './installation/routes';
import { routes as transferRemote } from './transferRemote/routes';
import { routes as transferLocal } from './transferLocal/routes';
import { routes as dayInventory } from './dayInventory/routes';
import { routes as offSite } from './offSite/routes';
import { routes as exchange } from './exchange/routes';
import { routes as ecommerce } from './ecommerce/routes';
import { routes as forklift } from './forklift/routes';
import { routes as rules } from './rules/routes';
import { routes as vehicleSale } from './vehicleSale/routes';
import { routes as weighing } from './weighing/routes';
import { routes as shelving } from './shelving/routes';

export const issuingRoutes: Routes = {
  ...routesOf(
    () => import('./stockOutScreens'),
    [
      'VodidiStockoutCommodity',
      'VodidiStockoutCommodityDetail',
      'VodidiStockoutUse',
      'VodidiStockoutUseDetail',
      'VodidiStockoutRemote',
      'VodidiStockoutRemoteDetail',
      'VodidiStockoutDefective',
      'VodidiStockoutDefectiveDetail',
      'VodidiStockoutDismantling',
      'VodidiStockoutDismantlingDetail',
    ],
  ),
  ...feed,
  ...picking,
  ...installation,
  ...transferRemote,
  ...transferLocal,
  ...dayInventory,
  ...offSite,
  ...exchange,
  ...ecommerce,
  ...forklift,
  ...rules,
  ...vehicleSale,
  ...weighing,
  ...shelving,
};
