import { accountHelpers } from '@/api/accountHelpers';
import type { ActivitySupplier } from '@/api/records/purchasing/limitedGoods';
import { vodidiPurchase } from '@/api/vodidiPurchase';
import { pagePermissions } from '@/components/page/granted';
import { withRel } from '@/components/page/permissions';
import type { LimitedParams } from './limitedScreens';

/** The supplier whose activities are shown: the mall names it. A trading account sees those of its first own supplier, if it has any. */
export async function supplierOf(params: LimitedParams): Promise<ActivitySupplier | undefined> {
  if (params.supplierId) return params;
  const suppliers = (await vodidiPurchase.getSupplierList(withRel({}, pagePermissions(params).perSearchRel))) ?? [];
  const [first] = await accountHelpers.getCompanyListByIds(suppliers.slice(0, 1), 'supplierId');
  return first && { ...first, companyName: first.companyInfo?.companyName };
}
