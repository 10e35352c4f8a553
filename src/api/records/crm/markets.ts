import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

/** A named area in which the company sells. */
export interface GeographicMarket {
  id?: Id;
  marketName?: string;
  status?: 'open' | 'invalid';
  geographicIndustryRelationDTOS?: { industrySubdivisionId?: Id; industryName?: string }[];
  province?: string;
  provinceCode?: string;
  city?: string;
  cityCode?: string;
  district?: string;
  districtCode?: string;
  fullAddress?: string;
  /** Empty where no map knows the address. */
  latitude?: Amount;
  longitude?: Amount;
  logoUrl?: string;
  updateDate?: WrittenDate;
  createDate?: WrittenDate;
}

/** APPROVED still waits for the last approver, APPROVAL has passed. */
export type ExpenseState = 'WAIT_APPROVAL' | 'APPROVED' | 'APPROVAL' | 'PAY_WAIT_APPROVAL' | 'DISABLED';

/** What somebody wants to spend on advertising, in up to three payments. */
export interface AdvertisingExpense {
  id?: Id;
  /** Where the server says it. */
  status?: ExpenseState;
  applyNo?: string;
  /** Of the application for payment. */
  payApplyNo?: string;
  subjectId?: Id;
  subjectName?: string;
  customerId?: Id;
  customerName?: string;
  /** For which of the company's customers it is spent. */
  relevancyId?: Id;
  relevancyName?: string;
  /** In yuan, as those of the payments. */
  money?: Amount;
  onePayTime?: WrittenDate;
  onePayMoney?: Amount;
  twoPayTime?: WrittenDate;
  twoPayMoney?: Amount;
  threePayTime?: WrittenDate;
  threePayMoney?: Amount;
  approvalStaff?: string;
  addUser?: string;
  time?: WrittenDate;
  createDate?: WrittenDate;
}

/** How a sales policy has worked with a customer, or a market activity with all of them. */
export interface PromotionFigure {
  rank?: number;
  /** Of policies alone. */
  basePolicyId?: Id;
  policyType?: string;
  customerId?: Id;
  customerName?: string;
  /** Of activities alone. */
  marketActivityId?: Id;
  activityName?: string;
  orderTimes?: number;
  saleMoney?: Amount;
}

/** One order to which it has led. */
export interface PromotedOrder extends Pick<PromotionFigure, 'rank' | 'policyType' | 'activityName' | 'customerName' | 'saleMoney'> {
  orderNo?: string;
  discountMoney?: Amount;
  createDate?: WrittenDate;
}
