import { common } from '@/api/common';
import { appStore } from '@/core/store/appStore';
import { type PermissionRecord, withRel } from './permissions';

/** The companies whose settings the store holds. It keeps them when somebody of another company signs in. */
const owners: { decimals?: string; sizeUnit?: string } = {};

const company = (): string | undefined => appStore.getState().account.userInfo.cid;

/** The company's price decimals, asked for once. A failure gives 4, and the next call asks again. */
export async function unitPriceDecimal(permission: PermissionRecord): Promise<number> {
  const { decimal, account } = appStore.getState();
  const asking = company();
  if (decimal.decimal !== '' && owners.decimals === asking) return Number(decimal.decimal);
  try {
    const decimals =
      Number(await common.getByCompanyId(withRel({ companyId: account.staffInfo.companyId ?? account.userInfo.cid }, permission))) || 4;
    owners.decimals = asking;
    appStore.dispatch({ type: 'SET_DECIMAL', state: decimals });
    return decimals;
  } catch {
    return 4;
  }
}

/** The price decimals, or 4 if they are not known yet: drawing cannot wait. */
export function knownPriceDecimals(): number {
  const { decimal } = appStore.getState().decimal;
  return decimal === '' || owners.decimals !== company() ? 4 : Number(decimal);
}

/** The company's size unit, asked for once; "cm" if it has none. Rejects if the request fails: goods would be made in a wrong size. */
export async function companySizeUnit(permission: PermissionRecord): Promise<string> {
  const { unitName } = appStore.getState().sizeUnit;
  const asking = company();
  if (unitName && owners.sizeUnit === asking) return unitName;
  const answer = await common.queryCompanySizeUnit(withRel({}, permission));
  const name = answer?.unitName || 'cm';
  owners.sizeUnit = asking;
  appStore.dispatch({ type: 'SET_SIZEUNIT', state: name });
  return name;
}
