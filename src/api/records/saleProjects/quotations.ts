import type { OfferedProduct } from '../purchasing/demands';
import type { Id } from '@/api/endpoint';

type Text = string | null;
type Amount = number | string;

/** A quotation is asked for, costed, approved, and becomes an order; or it lapses. */
export type QuotationState = 'Submit_Wait' | 'Cost_Accounting' | 'Approval_Wait' | 'HAS_QUOTED_PRICE' | 'Transfer_Order' | 'Already_Fail';

/** What a customer would pay for a product, and what it is sold at. */
export interface Quotation extends OfferedProduct {
  id?: Id;
  orderPriceNo?: string;
  state?: QuotationState;
  createDate?: string | number;
  purchaseEnterpriseId?: Id;
  purchaseEnterpriseName?: Text;
  materialId?: Id;
  priceAnalysis?: Text;
  unitPrice?: Amount | null;
  orderQuantity?: Amount | null;
  /** The order that was made of it. */
  orderNo?: Text;
  /** Set when it may be deleted. */
  deleteSign?: boolean | null;
  /** False: the user may not approve it. */
  isAudit?: boolean | null;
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
  unitPrice: string;
  orderQuantity: string;
}

/** What the costing side asks for it. */
export type QuotedPrice = Pick<Quotation, 'id' | 'orderPriceNo'> & { unitPrice: string; orderQuantity: string };

export interface QuotationApproval {
  ids: (Id | undefined)[];
  workflowFlag: 'Approval_Agree' | 'Already_Fail' | 'Reject';
  approvalRemark: string;
}

/** A sale of the product from before. */
export interface PastDeal {
  orderNo?: string;
  customerName?: Text;
  createDate?: string | number;
  unitPrice?: Amount | null;
  orderQuantity?: Amount | null;
  unitName?: Text;
}

export type PastDealQuery = Pick<Quotation, 'materialId'>;
