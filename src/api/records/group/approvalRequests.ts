import type { WrittenDate } from '@/core/unit/dates';
import type { Amount } from '@/core/unit/money';
import type { MemberCompany } from './distributions';

/** The kinds of requests that the companies of the group send to the head office. */
export type RequestCategory =
  | 'SALE_APPROVAL'
  | 'PURCHASE_APPROVAL'
  | 'PAY_APPROVAL'
  | 'PROJECT_APPROVAL'
  | 'FINANCE_APPROVAL'
  | 'INVESTMENT_APPROVAL';

/** The state of a record at the head office. */
export type GroupState = 'PENDING_APPROVAL' | 'EFFECTIVE' | 'INVALID';

export interface RequestedProduct {
  productName?: string;
  picturePath?: string;
  businessDealPrice?: Amount;
  businessQuantity?: Amount;
  packageValueList?: string;
  smallUnitName?: string;
  taxRate?: Amount;
}

export interface ApprovalRequest extends MemberCompany {
  billNo?: string;
  applyNo?: string;
  /** The person who asks. */
  customerName?: string;
  picture?: string;
  createDate?: WrittenDate;
  applyMoney?: Amount;
  productInfoDTOS?: RequestedProduct[];
}

export interface RequestQuery extends Pick<MemberCompany, 'childrenCompanyId'> {
  approvalCategory: RequestCategory;
  status: GroupState;
  startTime?: string;
  endTime?: string;
}
