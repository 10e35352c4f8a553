import { leases } from './assetLeases';
import { sales } from './assetSales';
import { asides } from './capital';
import { ledgerAssets, type StoredAsset } from './assets';

const inHouse = ['STORAGE', 'ACCEPTED', 'WAITUSE', 'USING'];

const isPromised = (asset: StoredAsset): boolean =>
  sales.some(({ fixedId, assetsSellStatus }) => fixedId === asset.fixedId && ['CLEAR', 'WAIT', 'APPROVE'].includes(assetsSellStatus)) ||
  leases.letting.some(({ fixedId, rentStatus }) => fixedId === asset.fixedId && ['WAIT', 'APPROVE', 'RENDED'].includes(rentStatus)) ||
  asides.some(({ fixedAssetsId, investmentStatus }) => fixedAssetsId === asset.fixedId && investmentStatus === 'WAIT_INVESTMENT');

/** What the company can still sell, let or invest: it is there, and promised to nobody. */
export const freeAssets = (): StoredAsset[] => ledgerAssets().filter((asset) => inHouse.includes(asset.useStatus) && !isPromised(asset));
