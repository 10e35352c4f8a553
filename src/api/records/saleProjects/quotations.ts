import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { OfferedProduct } from '../purchasing/demands';
import type { Id, Typed } from '@/api/endpoint';

/** A quotation is requested, calculated, approved, and becomes an order, or it is no longer valid. */
export type QuotationState = 'Submit_Wait' | 'Cost_Accounting' | 'Approval_Wait' | 'HAS_QUOTED_PRICE' | 'Transfer_Order' | 'Already_Fail';

/** The price that a customer would pay for a product, and the price at which it is sold. */
export interface Quotation extends OfferedProduct {
  id?: Id;
  orderPriceNo?: string;
  state?: QuotationState;
  createDate?: WrittenDate;
  purchaseEnterpriseId?: Id;
  purchaseEnterpriseName?: string;
  materialId?: Id;
  priceAnalysis?: string;
  unitPrice?: Amount;
  orderQuantity?: Amount;
  /** The order that was made from the quotation. */
  orderNo?: string;
  /** Whether the quotation may be deleted. */
  deleteSign?: boolean;
  /** If false, the user may not approve the quotation. */
  isAudit?: boolean;
}

export interface QuotationQuery {
  workflowFlag: QuotationState;
  purchaseEnterpriseId?: Id;
  purchaseEnterpriseName?: string;
  productName?: string;
  materialId?: Id;
  startTime?: string;
  endTime?: string;
}

/** A request that is entered. If it already has a number, the existing request is changed. */
export interface QuotationEntry extends Pick<
  Quotation,
  'id' | 'orderPriceNo' | 'purchaseEnterpriseId' | 'purchaseEnterpriseName' | 'materialId'
> {
  relationId?: Id;
  priceAnalysis: string;
  unitPrice: Typed;
  orderQuantity: Typed;
}

/** The price that the costing department has calculated. */
export type QuotedPrice = Pick<Quotation, 'id' | 'orderPriceNo'> & { unitPrice: Typed; orderQuantity: Typed };

export interface QuotationApproval {
  ids: (Id | undefined)[];
  workflowFlag: 'Approval_Agree' | 'Already_Fail' | 'Reject';
  approvalRemark: string;
}

/** An earlier sale of the product. */
export interface PastDeal {
  orderNo?: string;
  customerName?: string;
  createDate?: WrittenDate;
  unitPrice?: Amount;
  orderQuantity?: Amount;
  unitName?: string;
}

export type PastDealQuery = Pick<Quotation, 'materialId'>;
