import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { OfferedProduct } from '../purchasing/demands';
import type { Id } from '@/api/endpoint';

interface CustomerRecord {
  id?: Id;
  billNo?: string;
  customerId?: Id;
  customerName?: string;
  createDate?: WrittenDate;
}

export interface RecordQuery {
  customerName?: string;
  startTime?: string;
  endTime?: string;
}

/** The state of a subsidy: entered, submitted, approved, or no longer valid. */
export type SubsidyState = 'Wait_Submit' | 'Wait_Audit' | 'Already_Ratify' | 'Already_Fail';

/** What a customer gets for advertising. */
export interface AdSubsidy extends CustomerRecord {
  /** The purpose. `subsidy` is the way of payment. */
  type?: string;
  subsidy?: string;
  money?: Amount;
  tabValue?: SubsidyState;
  /** What the user may do with the subsidy. */
  isStart?: boolean;
  isAudit?: boolean;
}

export type AdSubsidyEntry = Pick<AdSubsidy, 'id' | 'customerId' | 'customerName' | 'type' | 'subsidy' | 'money'>;

export interface AdSubsidyApproval extends Pick<AdSubsidy, 'id'> {
  auditState: 'Already_Ratify' | 'Already_Fail' | 'ALREADY_REJECT';
  approvalRemark: string;
}

/** An amount that the company owes a customer, and with which the customer can pay. */
export interface CutBill extends CustomerRecord {
  natureCnValue?: string;
  price?: Amount;
  cutBillComments?: string;
}

export type CutBillEntry = Pick<CutBill, 'customerId' | 'customerName' | 'natureCnValue' | 'price' | 'cutBillComments'>;

/** A product that is given to a customer. */
export interface Gift extends CustomerRecord {
  productId?: Id;
  productDTO?: OfferedProduct;
  price?: Amount;
  number?: Amount;
}

export type GiftEntry = Pick<Gift, 'id' | 'customerId' | 'customerName' | 'productId' | 'price' | 'number'>;

export interface GiftProductQuery {
  queryParam?: string;
  status: 'Enable';
  excludeFixedAssets: true;
  excludeClassify: true;
  commodityType: 'Routine_Merchandise';
}
