import { leases, type StoredLease } from './assetLeases';
import { sales } from './assetSales';
import { asides } from './capital';
import { ledgerAssets, type StoredAsset } from './assets';
import { refuse } from '../record';

const inHouse = ['STORAGE', 'ACCEPTED', 'WAITUSE', 'USING'];

const isPromised = ({ fixedId }: Pick<StoredAsset, 'fixedId'>, own?: StoredLease): boolean => {
  // Who rents it already may go on with it.
  const taken = own?.['continueRent'] === 'CONTINUERENT' ? ['WAIT', 'APPROVE'] : ['WAIT', 'APPROVE', 'RENDED'];
  return (
    sales.some((sale) => sale.fixedId === fixedId && ['CLEAR', 'WAIT', 'APPROVE'].includes(sale.assetsSellStatus)) ||
    leases.letting.some((lease) => lease !== own && lease.fixedId === fixedId && taken.includes(lease.rentStatus)) ||
    asides.some(({ fixedAssetsId, investmentStatus }) => fixedAssetsId === fixedId && investmentStatus === 'WAIT_INVESTMENT')
  );
};

/** An asset is let once: another application may have been faster. */
export function checkLetting(lease: StoredLease): void {
  if (isPromised({ fixedId: String(lease.fixedId) }, lease)) refuse(`${lease.assetsName ?? '该资产'}已出售、出租或投资，请重新选择`);
}

/** What the company can still sell, let or invest: it is there, and promised to nobody. */
export const freeAssets = (): StoredAsset[] => ledgerAssets().filter((asset) => inHouse.includes(asset.useStatus) && !isPromised(asset));
