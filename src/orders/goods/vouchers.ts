import type { CouponQuery, Order, Voucher } from '@/api/records/ordering/orders';
import { vodidiOrder } from '@/api/vodidiOrder';
import { countOf, readPage } from '@/components/list/readPage';
import { getConnectAddData } from './orderLines';

/** How many vouchers may still be used, and whether there are any at all. */
export interface VoucherCount {
  total: number;
  isShown: boolean;
}

/** Asks for the coupons that fit a priced order; nothing for an order without lines. */
export function couponQuery(order: Order = {}): CouponQuery | undefined {
  if (!order.orderMerchandiseDTO?.length) return undefined;
  const lines = getConnectAddData(order).filter(({ isMain, policyType }) => isMain || policyType === 'Tying');
  return {
    supplierEnterpriseId: order.supplierEnterpriseId,
    purchaseEnterpriseId: order.purchaseEnterpriseId,
    orderMerchandiseDTO: lines.map(({ classId, className, brandId, brandName, dealTotalPrice }) => ({
      classId,
      className,
      brandId,
      brandName,
      dealTotalPrice,
    })),
    policyCouponInfoDTOList: order.policyCouponInfoDTOList ?? [],
  };
}

export const voucherNames = (vouchers: Voucher[] | null = []): string => (vouchers ?? []).map(({ name }) => name).join('、');

/** Which vouchers a refusal names: without these the order may be accepted. */
export const refusedVouchers = (refusal: string) => ({ coupons: refusal.includes('优惠劵'), redEnvelopes: refusal.includes('红包') });

const firstPage = { currentPage: 1, pageSize: 20 };

export async function countCoupons(order: Order, permission: { rel?: string }): Promise<VoucherCount | undefined> {
  const answer = await vodidiOrder.getOrderCouponForPage({ ...firstPage, ...couponQuery(order), ...permission });
  if (!answer) return undefined;
  const { rows } = readPage(answer);
  return { total: rows[0]?.enableQuantity ?? 0, isShown: rows.length > 0 };
}

/** Once all red packets are chosen they are still counted, so that the choice can be changed. */
export const redEnvelopeCount = (found: number, chosen: number): VoucherCount => ({ total: found - chosen || chosen, isShown: found > 0 });

export async function countRedEnvelopes(
  enterpriseId: string | undefined,
  chosen: Voucher[],
  permission: { rel?: string },
): Promise<VoucherCount | undefined> {
  const answer = await vodidiOrder.getPolicyRedPackPage({ ...firstPage, enterpriseId, ...permission, promoPolicyGetDTOS: chosen });
  return answer ? redEnvelopeCount(countOf(answer), chosen.length) : undefined;
}
