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
  /** Empty if no map knows the address. */
  latitude?: Amount;
  longitude?: Amount;
  logoUrl?: string;
  updateDate?: WrittenDate;
  createDate?: WrittenDate;
}

/** APPROVED still waits for the last approver. APPROVAL: all have approved. */
export type ExpenseState = 'WAIT_APPROVAL' | 'APPROVED' | 'APPROVAL' | 'PAY_WAIT_APPROVAL' | 'DISABLED';

/** A request to spend money on advertising, in up to three payments. */
export interface AdvertisingExpense {
  id?: Id;
  /** Missing in some answers. */
  status?: ExpenseState;
  applyNo?: string;
  /** The number of the application for payment. */
  payApplyNo?: string;
  subjectId?: Id;
  subjectName?: string;
  customerId?: Id;
  customerName?: string;
  /** The customer for whom the money is spent. */
  relevancyId?: Id;
  relevancyName?: string;
  /** In yuan, like the amounts of the payments. */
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

/** The result of a sales policy with one customer, or of a market activity with all customers. */
export interface PromotionFigure {
  rank?: number;
  /** Only for policies. */
  basePolicyId?: Id;
  policyType?: string;
  customerId?: Id;
  customerName?: string;
  /** Only for activities. */
  marketActivityId?: Id;
  activityName?: string;
  orderTimes?: number;
  saleMoney?: Amount;
}

/** One order that came from a policy or an activity. */
export interface PromotedOrder extends Pick<PromotionFigure, 'rank' | 'policyType' | 'activityName' | 'customerName' | 'saleMoney'> {
  orderNo?: string;
  discountMoney?: Amount;
  createDate?: WrittenDate;
}
