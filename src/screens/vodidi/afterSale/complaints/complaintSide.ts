import type { Complaint, ComplaintHandling, ComplaintLine, ComplaintState } from '@/api/records/afterSale/complaints';
import type { Change } from '@/api/endpoint';
import type { InvoiceStatusQuery } from '@/api/records/afterSale/returns';
import { vodidiOrder } from '@/api/vodidiOrder';
import { knownPriceDecimals } from '@/components/page/companySettings';
import type { Operation } from '@/documents/operation';
import { type Side, sold } from '../returnable/lookups';
import type { QuantityRule } from '../returnable/returnLines';
import { handlingRule } from './handling';

/** The settings in which complaints of customers and our own complaints to suppliers differ. */
export interface ComplaintSide extends Side {
  title: string;
  /** "approved" complaints wait for quality control. Without that state there is no approval, and "pending" ones wait for it. */
  states: Record<'pending' | 'passed' | 'done' | 'expired', ComplaintState> & { approved?: ComplaintState };
  /** The fields for the other company: two in the record, and one in the request. */
  partnerId: 'purchaseEnterpriseId' | 'saleEnterpriseId';
  partnerName: 'purchaseEnterpriseName' | 'saleEnterpriseName';
  enteredPartner: 'purchaseEnterpriseId' | 'supplierEnterpriseId';
  /** The order of a product, as it is named above the product. */
  orderText: (line: ComplaintLine) => string;
  /** The query for the invoices of the order. */
  invoicesOf: (complaint: Complaint) => InvoiceStatusQuery;
  /** The user is asked before an invoice is taken whose tax was certified this month. */
  asksMonth?: boolean;
  /** The number of decimals in the prices of the goods. */
  decimalsOf: (complaint: Complaint) => number;
  /** The rule for the quantity, for prices with this number of decimals. */
  ruleOf: (decimals: number) => QuantityRule;
  handle: Change<ComplaintHandling>;
  /** Further fields of the request. */
  handling: Pick<ComplaintHandling, 'moduleId' | 'staffMessageDTOList'>;
  productId: 'saleProductId' | 'purchaseProductId';
  /** Further fields of the request to delete a complaint. */
  removal?: { returnWorkflowFlag: string };
  /** The operations of complaints that were dealt with. */
  afterwards?: Operation<Complaint>[];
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
  enteredPartner: 'purchaseEnterpriseId',
  orderText: ({ saleOrderNo }) => `订单号：${saleOrderNo ?? ''}`,
  invoicesOf: ({ id, orderNo }) => ({ returnOfGoodsType: 'Return_Goods', saleOrderNo: orderNo, complaintBillId: id }),
  asksMonth: true,
  decimalsOf: knownPriceDecimals,
  ruleOf: handlingRule,
  handle: vodidiOrder.saleProductComplaintDealWith,
  handling: { moduleId: '', staffMessageDTOList: [] },
  productId: 'saleProductId',
};
