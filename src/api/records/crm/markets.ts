import type { Id } from '../../endpoint';

type Text = string | null;
type Time = string | number | null;
type Amount = string | number | null;

/** A named area in which the company sells. */
export interface GeographicMarket {
  id?: Id;
  marketName?: Text;
  status?: 'open' | 'invalid';
  geographicIndustryRelationDTOS?: { industrySubdivisionId?: Id | null; industryName?: Text }[] | null;
  province?: Text;
  provinceCode?: Text;
  city?: Text;
  cityCode?: Text;
  district?: Text;
  districtCode?: Text;
  fullAddress?: Text;
  /** Empty where no map knows the address. */
  latitude?: Id | null;
  longitude?: Id | null;
  logoUrl?: Text;
  updateDate?: Time;
  createDate?: Time;
}

/** APPROVED still waits for the last approver, APPROVAL has passed. */
export type ExpenseState = 'WAIT_APPROVAL' | 'APPROVED' | 'APPROVAL' | 'PAY_WAIT_APPROVAL' | 'DISABLED';

/** What somebody wants to spend on advertising, in up to three payments. */
export interface AdvertisingExpense {
  id?: Id;
  /** Where the server says it. */
  status?: ExpenseState;
  applyNo?: Text;
  /** Of the application for payment. */
  payApplyNo?: Text;
  subjectId?: Id | null;
  subjectName?: Text;
  customerId?: Id | null;
  customerName?: Text;
  /** For which of the company's customers it is spent. */
  relevancyId?: Id | null;
  relevancyName?: Text;
  /** In yuan, as those of the payments. */
  money?: Amount;
  onePayTime?: Time;
  onePayMoney?: Amount;
  twoPayTime?: Time;
  twoPayMoney?: Amount;
  threePayTime?: Time;
  threePayMoney?: Amount;
  approvalStaff?: Text;
  addUser?: Text;
  time?: Time;
  createDate?: Time;
}

/** How a sales policy has worked with a customer, or a market activity with all of them. */
export interface PromotionFigure {
  rank?: number | null;
  /** Of policies alone. */
  basePolicyId?: Id;
  policyType?: Text;
  customerId?: Id;
  customerName?: Text;
  /** Of activities alone. */
  marketActivityId?: Id;
  activityName?: Text;
  orderTimes?: number | null;
  saleMoney?: Amount;
}

/** One order to which it has led. */
export interface PromotedOrder extends Pick<PromotionFigure, 'rank' | 'policyType' | 'activityName' | 'customerName' | 'saleMoney'> {
  orderNo?: Text;
  discountMoney?: Amount;
  createDate?: Time;
}
