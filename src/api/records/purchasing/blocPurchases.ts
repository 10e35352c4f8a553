import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { SampleProduct } from '../saleProjects/samples';

/** An application for goods that the group buys for all of its companies. */
export type BlocState = 'Wait_Approval' | 'Approved' | 'Purchased' | 'Already_Fail';

export interface BlocLine extends SampleProduct {
  /** The name of the product in the list of choices. `value` is its id. */
  label?: string;
  value?: Id;
  planPurchaseQuantity?: Amount;
}

export interface BlocPurchase {
  applyNo?: string;
  applicantName?: string;
  applicantNo?: string;
  modifyDate?: WrittenDate;
  blocPurchaseStatus?: BlocState;
  detailDTOList?: BlocLine[];
}

/** The part of a purchase that a company has got. */
export interface Distribution {
  id?: Id;
  /** The server spells the name like this. */
  suppierName?: string;
  createDate?: WrittenDate;
  modifyDate?: WrittenDate;
  payCategory?: string;
  comments?: string;
  /** Stored path of a file. */
  appendix?: string;
  totalMoney?: Amount;
  totalTax?: Amount;
  detailDTOList?: BlocLine[];
  approvalDTOList?: DistributionStep[];
}

export interface DistributionStep {
  realStaffName?: string;
  approvalStatus?: string;
  operationStatus?: string;
  approvalDate?: WrittenDate;
}

export interface BlocQuery {
  blocPurchaseStatus?: BlocState;
  startTime?: string;
  endTime?: string;
}
