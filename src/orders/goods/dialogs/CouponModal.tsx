import type { Params } from '@/api/endpoint';
import type { Order, Voucher } from '@/api/records/ordering/orders';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { PageAnswer } from '@/components/list/readPage';
import { couponQuery } from '../vouchers';
import { VoucherModal } from './VoucherModal';

/** The coupons that fit the order. */
export class CouponModal extends VoucherModal {
  protected override title = '抵用券';

  /** What owners ask with when they count the usable coupons. */
  getListParams = couponQuery;

  protected override async load(order: Order, params: Params): Promise<PageAnswer<Voucher>> {
    return vodidiOrder.getOrderCouponForPage({ ...params, ...this.getListParams(order) });
  }
}
