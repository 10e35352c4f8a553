import type { Amount } from '@/core/unit/money';
import type { MemberCompany } from './distributions';

type Text = string | null;

/** What the companies of the group ask of its head office. */
export type RequestCategory =
  | 'SALE_APPROVAL'
  | 'PURCHASE_APPROVAL'
  | 'PAY_APPROVAL'
  | 'PROJECT_APPROVAL'
  | 'FINANCE_APPROVAL'
  | 'INVESTMENT_APPROVAL';

/** How far the head office is with a record. */
export type GroupState = 'PENDING_APPROVAL' | 'EFFECTIVE' | 'INVALID';

export interface RequestedProduct {
  productName?: Text;
  picturePath?: Text;
  businessDealPrice?: Amount;
  businessQuantity?: Amount;
  packageValueList?: Text;
  smallUnitName?: Text;
  taxRate?: Amount;
}

export interface ApprovalRequest extends MemberCompany {
  billNo?: Text;
  applyNo?: Text;
  /** The person who asks. */
  customerName?: Text;
  picture?: Text;
  createDate?: string | number | null;
  applyMoney?: Amount;
  productInfoDTOS?: RequestedProduct[] | null;
}

export interface RequestQuery extends Pick<MemberCompany, 'childrenCompanyId'> {
  approvalCategory: RequestCategory;
  status: GroupState;
  startTime?: string;
  endTime?: string;
}
