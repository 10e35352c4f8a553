import { leases, type StoredLease } from './assetLeases';
import { sales } from './assetSales';
import { asides } from './capital';
import { ledgerAssets, type StoredAsset } from './assets';
import { refuse } from '../record';

const inHouse = ['STORAGE', 'ACCEPTED', 'WAITUSE', 'USING'];

const isPromised = ({ fixedId }: Pick<StoredAsset, 'fixedId'>, own?: StoredLease): boolean => {
  // The present customer of an asset may extend the lease.
  const taken = own?.['continueRent'] === 'CONTINUERENT' ? ['WAIT', 'APPROVE'] : ['WAIT', 'APPROVE', 'RENDED'];
  return (
    sales.some((sale) => sale.fixedId === fixedId && ['CLEAR', 'WAIT', 'APPROVE'].includes(sale.assetsSellStatus)) ||
    leases.letting.some((lease) => lease !== own && lease.fixedId === fixedId && taken.includes(lease.rentStatus)) ||
    asides.some(({ fixedAssetsId, investmentStatus }) => fixedAssetsId === fixedId && investmentStatus === 'WAIT_INVESTMENT')
  );
};

/** Refuses to lease out an asset that was promised to somebody else meanwhile. */
export function checkLetting(lease: StoredLease): void {
  if (isPromised({ fixedId: String(lease.fixedId) }, lease)) refuse(`${lease.assetsName ?? '该资产'}已出售、出租或投资，请重新选择`);
}

/** Assets that can be sold, leased out or invested: they are in the company, and promised to nobody. */
export const freeAssets = (): StoredAsset[] => ledgerAssets().filter((asset) => inHouse.includes(asset.useStatus) && !isPromised(asset));
