import type { Complaint, ComplaintHandling, ComplaintLine, ComplaintState } from '@/api/records/afterSale/complaints';
import type { Change } from '@/api/endpoint';
import type { InvoiceStatusQuery } from '@/api/records/afterSale/returns';
import { vodidiOrder } from '@/api/vodidiOrder';
import { knownPriceDecimals } from '@/components/page/companySettings';
import type { Operation } from '@/documents/operation';
import { type Side, sold } from '../returnable/lookups';
import type { QuantityRule } from '../returnable/returnLines';
import { handlingRule } from './handling';

/** Customers complain about what they were sold, and we about what we have bought. */
export interface ComplaintSide extends Side {
  title: string;
  /** "approved" waits for quality control. Without it nobody approves complaints, and those that are pending wait for that. */
  states: Record<'pending' | 'passed' | 'done' | 'expired', ComplaintState> & { approved?: ComplaintState };
  /** What a complaint calls the other company, and what its entry does. */
  partnerId: 'purchaseEnterpriseId' | 'saleEnterpriseId';
  partnerName: 'purchaseEnterpriseName' | 'saleEnterpriseName';
  enteredPartner: 'purchaseEnterpriseId' | 'supplierEnterpriseId';
  /** The order of a product, as it stands above that. */
  orderText: (line: ComplaintLine) => string;
  /** Asks for the invoices of the order. */
  invoicesOf: (complaint: Complaint) => InvoiceStatusQuery;
  /** An invoice whose tax was certified in this month is only taken on purpose. */
  asksMonth?: boolean;
  /** How many decimals the prices have at which goods can be dealt with. */
  decimalsOf: (complaint: Complaint) => number;
  /** Which quantities can be dealt with, at prices with that many decimals. */
  ruleOf: (decimals: number) => QuantityRule;
  handle: Change<ComplaintHandling>;
  /** What its request says besides how the goods are dealt with. */
  handling: Pick<ComplaintHandling, 'moduleId' | 'staffMessageDTOList'>;
  productId: 'saleProductId' | 'purchaseProductId';
  /** What the request for deletion says besides which. */
  removal?: { returnWorkflowFlag: string };
  /** What is done with complaints that were dealt with. */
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
