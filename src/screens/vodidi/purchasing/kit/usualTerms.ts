import type { PurchaseDemand } from '@/api/records/purchasing/demands';
import { vodidiSale } from '@/api/vodidiSale';
import type { PayType } from '@/components/business/paymentTerms';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { toPayType } from '@/vocabulary/orders';

/** The supplier's usual terms of payment, if there are any. */
export async function usualTerms(
  customerEnterpriseId: PurchaseDemand['enterpriseId'],
  supplierCompanyId: string | undefined,
  rel: PermissionRecord,
): Promise<PayType | undefined> {
  const query = { customerEnterpriseId, supplierCompanyId, source: 'Purchase' } as const;
  const [kind] = (await vodidiSale.queryPaydInfo(withRel(query, rel))) ?? [];
  return toPayType(kind?.codeListId);
}
