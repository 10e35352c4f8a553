import type { ProcessingFee, ProcessingFeeQuery } from '@/api/records/specialSales/processingFees';
import { billNumber, daysAgo } from './dates';
import { findPartner } from './partners';
import { priceOrder } from './pricing';

type StoredFee = ProcessingFee & Pick<ProcessingFeeQuery, 'paymentStatus'>;

/** Goods that were processed for their owners, who pay for the work alone. */
function feeOf(customer: string, materialId: string, quantity: number, price: number, days: number, isPaid = false): StoredFee {
  const { companyId, companyName } = findPartner(customer)!;
  const orderMerchandiseDTO = [{ materialId, orderQuantity: quantity, unitPrice: price }];
  const date = daysAgo(days, '16:10');
  return {
    ...priceOrder({ customerId: customer, orderMerchandiseDTO }, 'Sale', 'typed'),
    ...{ orderNo: billNumber('ST', companyId, date), createDate: date.getTime(), paymentStatus: isPaid ? 'Receive' : 'UnReceive' },
    ...{ purchaseEnterpriseId: companyId, purchaseEnterpriseName: companyName },
  };
}

export const fees: StoredFee[] = [
  feeOf('3106', '7001', 600, 2.35, 2),
  // The platform writes null for what it does not know.
  { ...feeOf('3109', '7004', 21, 14.3, 5), purchaseEnterpriseName: null },
  feeOf('3112', '7003', 120.5, 1.8, 12, true),
];
