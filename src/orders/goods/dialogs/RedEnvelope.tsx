import type { Params } from '@/api/endpoint';
import type { Order, Voucher } from '@/api/records/ordering/orders';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { PageAnswer } from '@/components/list/readPage';
import { VoucherModal } from './VoucherModal';

/** The red packets that the order's supplier has given. */
export class RedEnvelope extends VoucherModal {
  protected override title = '红包';

  protected override async load(order: Order, params: Params): Promise<PageAnswer<Voucher>> {
    const query = { ...params, enterpriseId: order.supplierEnterpriseId, promoPolicyGetDTOS: order.promoPolicyGetDTOS ?? [] };
    return vodidiOrder.getPolicyRedPackPage(query);
  }
}
