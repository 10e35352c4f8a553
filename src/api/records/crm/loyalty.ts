import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';

/** The levels of members, the highest first. */
export type MemberLevel = 'DIAMOND_CUSTOMER' | 'GOLD_CUSTOMER' | 'SILVER_CUSTOMER' | 'BRONZE_CUSTOMER';

export interface Member {
  customerId?: Id;
  customerName?: string;
  logoUrl?: string;
  phone?: string;
  memberLevel?: MemberLevel;
  createDate?: WrittenDate;
  points?: Amount;
  /** In yuan. */
  yearAmount?: Amount;
}

/** An employee of the customer who gets something. */
export interface Beneficiary {
  employeeName: string;
  employeeId: Id;
  /** The typed text. */
  productQuantity: Amount;
}

export type WelfareState = 'APPROVAL_PENDING' | 'APPROVED' | 'INVALID';

/** A product that the staff of a member get. */
export interface MemberWelfare extends ProductNames {
  id?: Id;
  welfareNo?: string;
  status?: WelfareState;
  memberCategory?: MemberLevel;
  customerId?: Id;
  customerName?: string;
  logoUrl?: string;
  productId?: Id;
  productName?: string;
  createDate?: WrittenDate;
  memberWelfareDetailDTOS?: Beneficiary[];
  isStart?: boolean;
  isAudit?: boolean;
}

/** The birthday of a customer's employee. */
export interface CustomerBirthday {
  id?: Id;
  staffName?: string;
  positionName?: string;
  customerName?: string;
  phone?: string;
  /** "YYYY-MM-DD" */
  birthday?: string;
}

/** 1: a sum for each customer, 0: single records. */
export type RecordView = 1 | 0;

/** Points that a customer has got. */
export interface PointRecord {
  id?: Id;
  purchaserName?: string;
  logoUrl?: string;
  staffName?: string;
  points?: Amount;
  orderNo?: string;
  reason?: string;
  createDate?: WrittenDate;
}

/** Points that a customer has exchanged for something. */
export interface PointExchange {
  id?: Id;
  purchaserName?: string;
  logoUrl?: string;
  points?: Amount;
  /** The number of exchanges. */
  times?: number;
  exchangeName?: string;
  quantity?: Amount;
  unitName?: string;
  createDate?: WrittenDate;
}

/** How loyal a customer is compared with the others. */
export interface LoyaltyRank {
  rank?: number;
  customerId?: Id;
  customerName?: string;
  loyaltyScore?: Amount;
  orderTimes?: number;
  /** In yuan. */
  orderAmount?: Amount;
}

export interface LoyaltyShare {
  rate?: number;
  rankEnum?: string;
}

export interface ComprehensiveValue {
  customerComprehensiveValueDTOS?: { monthTime?: WrittenDate; loyaltyScore?: number }[];
  loyaltyRank?: string;
}
