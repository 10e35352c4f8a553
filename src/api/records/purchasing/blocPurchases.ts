import type { Id } from '../../endpoint';
import type { SampleProduct } from '../saleProjects/samples';

type Text = string | null;
type Amount = number | string;

/** An application for goods that the group buys for all of its companies. */
export type BlocState = 'Wait_Approval' | 'Approved' | 'Purchased' | 'Already_Fail';

export interface BlocLine extends SampleProduct {
  /** What the product is known by. */
  value?: Id;
  planPurchaseQuantity?: Amount;
}

export interface BlocPurchase {
  applyNo?: string;
  applicantName?: Text;
  applicantNo?: Text;
  modifyDate?: string | number | null;
  blocPurchaseStatus?: BlocState;
  detailDTOList?: BlocLine[] | null;
}

/** What a company has got of a purchase. */
export interface Distribution {
  id?: Id;
  /** Spelt so by the server. */
  suppierName?: Text;
  createDate?: string | number | null;
  modifyDate?: string | number | null;
  payCategory?: Text;
  comments?: Text;
  /** Stored path of a file. */
  appendix?: Text;
  totalMoney?: Amount | null;
  totalTax?: Amount | null;
  detailDTOList?: BlocLine[] | null;
  approvalDTOList?: DistributionStep[] | null;
}

export interface DistributionStep {
  realStaffName?: string;
  approvalStatus?: string;
  operationStatus?: string;
  approvalDate?: string;
}

export interface BlocQuery {
  blocPurchaseStatus?: BlocState;
  startTime?: string;
  endTime?: string;
}
