import type { Complaint, ComplaintHandling, ComplaintLine, ComplaintState } from '@/api/complaints';
import type { Endpoint } from '@/api/endpoint';
import type { InvoiceStatusQuery } from '@/api/returns';
import { vodidiOrder } from '@/api/vodidiOrder';
import { type Side, sold } from '../returnable/lookups';

/** Customers complain about what they were sold, and we about what we have bought. */
export interface ComplaintSide extends Side {
  title: string;
  states: Record<'pending' | 'passed' | 'done' | 'expired', ComplaintState>;
  /** What a complaint calls the other company. */
  partnerId: 'purchaseEnterpriseId';
  partnerName: 'purchaseEnterpriseName';
  /** The order of a product, as it stands above that. */
  orderText: (line: ComplaintLine) => string;
  /** Asks for the invoices of the order. */
  invoicesOf: (complaint: Complaint) => InvoiceStatusQuery;
  handle: Endpoint<ComplaintHandling, void>;
}

export const ofCustomers: ComplaintSide = {
  ...sold,
  title: '销售投诉',
  states: {
    pending: 'SALE_COMPLAINTS_PENDING',
    passed: 'SALE_QUALITY_CONTROL_PASS',
    done: 'SALE_HAS_DONE',
    expired: 'SALE_QUALITY_CONTROL_Expired',
  },
  partnerId: 'purchaseEnterpriseId',
  partnerName: 'purchaseEnterpriseName',
  orderText: ({ saleOrderNo }) => `订单号：${saleOrderNo ?? ''}`,
  invoicesOf: ({ id, orderNo }) => ({ returnOfGoodsType: 'Return_Goods', saleOrderNo: orderNo, complaintBillId: id }),
  handle: vodidiOrder.saleProductComplaintDealWith,
};
