import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { OfferedProduct } from '../purchasing/demands';
import type { Id, Typed } from '@/api/endpoint';

/** A quotation is asked for, costed, approved, and becomes an order; or it lapses. */
export type QuotationState = 'Submit_Wait' | 'Cost_Accounting' | 'Approval_Wait' | 'HAS_QUOTED_PRICE' | 'Transfer_Order' | 'Already_Fail';

/** What a customer would pay for a product, and what it is sold at. */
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
  /** The order that was made of it. */
  orderNo?: string;
  /** Set when it may be deleted. */
  deleteSign?: boolean;
  /** False: the user may not approve it. */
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

/** A request as it is entered. One that has a number already is changed. */
export interface QuotationEntry extends Pick<
  Quotation,
  'id' | 'orderPriceNo' | 'purchaseEnterpriseId' | 'purchaseEnterpriseName' | 'materialId'
> {
  relationId?: Id;
  priceAnalysis: string;
  unitPrice: Typed;
  orderQuantity: Typed;
}

/** What the costing side asks for it. */
export type QuotedPrice = Pick<Quotation, 'id' | 'orderPriceNo'> & { unitPrice: Typed; orderQuantity: Typed };

export interface QuotationApproval {
  ids: (Id | undefined)[];
  workflowFlag: 'Approval_Agree' | 'Already_Fail' | 'Reject';
  approvalRemark: string;
}

/** A sale of the product from before. */
export interface PastDeal {
  orderNo?: string;
  customerName?: string;
  createDate?: WrittenDate;
  unitPrice?: Amount;
  orderQuantity?: Amount;
  unitName?: string;
}

export type PastDealQuery = Pick<Quotation, 'materialId'>;
