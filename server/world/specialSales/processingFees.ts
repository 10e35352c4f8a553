import type { ProcessingFee, ProcessingFeeQuery } from '@/api/records/specialSales/processingFees';
import { specialOrders, type StoredOrder } from '../ordering/orders';

type Fee = ProcessingFee & Pick<ProcessingFeeQuery, 'orderCategory' | 'paymentStatus'>;

const undecided = ['Wait_Submit', 'PENDING_REVIEW_ORDER_STATUS', 'INVALID_ORDER_STATUS'];

/** Whether a fee is paid. Goods are only shipped after the payment. */
const isPaid = ({ orderStatus }: StoredOrder): boolean => ['ON_THE_WAY_ORDER_STATUS', 'STORAGE_ORDER_STATUS'].includes(orderStatus);

/** The fees of all approved orders for processing. */
export const fees = (): Fee[] =>
  specialOrders
    .filter(({ orderStatus, orderCategory }) => /^(Fiduciary|Subcontract)_Order$/.test(orderCategory) && !undecided.includes(orderStatus))
    .map((order) => ({
      ...(order as object as Fee),
      paymentStatus: order.orderType === 'Sale' ? (isPaid(order) ? 'Receive' : 'UnReceive') : isPaid(order) ? 'Paid' : 'UnPaid',
      supplierEnterpriseName: order['supplierName'],
    }));
