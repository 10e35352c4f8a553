import type { Id } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';

type Text = string | null;
type Time = string | number | null;

/** The levels of members, the highest first. */
export type MemberLevel = 'DIAMOND_CUSTOMER' | 'GOLD_CUSTOMER' | 'SILVER_CUSTOMER' | 'BRONZE_CUSTOMER';

export interface Member {
  customerId?: Id;
  customerName?: Text;
  logoUrl?: Text;
  phone?: Text;
  memberLevel?: MemberLevel;
  createDate?: Time;
  points?: Id | null;
  /** In yuan. */
  yearAmount?: Id | null;
}

/** One of the customer's people who gets something. */
export interface Beneficiary {
  employeeName: string;
  employeeId: Id;
  /** As it was typed. */
  productQuantity: string;
}

export type WelfareState = 'APPROVAL_PENDING' | 'APPROVED' | 'INVALID';

/** A product that is granted to people of a member. */
export interface MemberWelfare extends ProductNames {
  id?: Id;
  welfareNo?: string;
  status?: WelfareState;
  memberCategory?: MemberLevel;
  customerId?: Id;
  customerName?: Text;
  logoUrl?: Text;
  productId?: Id;
  productName?: Text;
  createDate?: Time;
  memberWelfareDetailDTOS?: Beneficiary[] | null;
  isStart?: boolean | null;
  isAudit?: boolean | null;
}

/** Somebody of a customer, whose birthday comes. */
export interface CustomerBirthday {
  id?: Id;
  staffName?: Text;
  positionName?: Text;
  customerName?: Text;
  phone?: Text;
  /** "YYYY-MM-DD" */
  birthday?: Text;
}

/** 1: summed up for a customer; 0: one by one. */
export type RecordView = 1 | 0;

/** Points that a customer has got. */
export interface PointRecord {
  id?: Id;
  purchaserName?: Text;
  logoUrl?: Text;
  staffName?: Text;
  points?: Id | null;
  orderNo?: Text;
  reason?: Text;
  createDate?: Time;
}

/** Points that a customer has given for something. */
export interface PointExchange {
  id?: Id;
  purchaserName?: Text;
  logoUrl?: Text;
  points?: Id | null;
  /** How often. */
  times?: number | null;
  exchangeName?: Text;
  quantity?: Id | null;
  unitName?: Text;
  createDate?: Time;
}

/** How loyal a customer is compared with the others. */
export interface LoyaltyRank {
  rank?: number;
  customerId?: Id;
  customerName?: Text;
  loyaltyScore?: Id | null;
  orderTimes?: number | null;
  /** In yuan. */
  orderAmount?: Id | null;
}

export interface LoyaltyShare {
  rate?: number | null;
  rankEnum?: Text;
}

export interface ComprehensiveValue {
  customerComprehensiveValueDTOS?: { monthTime?: Time; loyaltyScore?: number | null }[] | null;
  loyaltyRank?: Text;
}
