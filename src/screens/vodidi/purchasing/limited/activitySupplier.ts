import { accountHelpers } from '@/api/accountHelpers';
import type { ActivitySupplier } from '@/api/records/purchasing/limitedGoods';
import { vodidiPurchase } from '@/api/vodidiPurchase';
import { pagePermissions } from '@/components/page/granted';
import { withRel } from '@/components/page/permissions';
import type { LimitedParams } from './limitedScreens';

/** The supplier whose activities are shown: the mall names it. A trading account sees those of its first own supplier, if it has any. */
export const supplierOf = async (params: LimitedParams): Promise<ActivitySupplier | undefined> =>
  params.supplierId ? params : (await vodidiPurchase.getSupplierList(withRel({}, pagePermissions(params).perSearchRel)))?.[0];

/** The supplier's name, if the mall hasn't told it. */
export async function sellerOf(supplier: ActivitySupplier): Promise<string | undefined> {
  if (supplier.companyName) return supplier.companyName;
  const [found] = await accountHelpers.getCompanyListByIds([supplier], 'supplierId');
  return found?.companyInfo?.companyName;
}
