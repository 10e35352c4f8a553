import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

/** From the first day of a month to the last day of another. */
export interface MonthRange {
  startMonth?: string;
  endMonth?: string;
}

/** What happened in a month. */
export interface MonthFigure {
  /** A day in it. */
  monthStr?: string;
  repairTimes?: Amount;
  /** Of what was returned, in yuan. */
  sumPrice?: Amount;
  serviceTimes?: Amount;
}

/** How much of it was of one category, or for one reason. */
export interface Share {
  className?: string;
  complaintItem?: string;
  serviceType?: string;
  repairTimes?: Amount;
  actualAllQuantity?: Amount;
  serviceTimes?: Amount;
}

/** The figures below a chart, as the server has worked them out. */
export interface KeyFigures {
  maxValue?: Amount;
  minValue?: Amount;
  averageValue?: Amount;
  sumValue?: Amount;
}

export interface MonthlyComplaints extends KeyFigures {
  returnCrmDTOList?: { monthStr?: string; returnTimes?: Amount }[];
}

/** What customers were unhappy about without complaining. */
export interface MonthlyGrumbles extends KeyFigures {
  overviewCrmDTOList?: { time?: WrittenDate; frequency?: Amount }[];
}

/** How much of all complaints is about one category, or for one reason: a ratio. */
export interface ComplaintShare {
  className?: string;
  complaintItem?: string;
  complaintRate?: Amount;
}

/** One of those whom a market survey is about, with its share in percent. */
export interface SurveyShare {
  surveyTargetName?: string;
  rate?: Amount;
}

export interface MarketSurvey {
  surveyManagementId?: Id;
  surveyName?: string;
  /** When people were asked. */
  surveyTime?: WrittenDate;
}

export interface Period {
  startTime?: string;
  endTime?: string;
}

/** What was to be sold and what was, in units of ten thousand yuan: in a month, of a category or of a brand. */
export interface SalesPoint {
  monthTime?: WrittenDate;
  className?: string;
  brandName?: string;
  monthPlanSales?: Amount;
  monthRealitySales?: Amount;
  classPlanSales?: Amount;
  classRealitySales?: Amount;
  brandPlanSales?: Amount;
  brandRealitySales?: Amount;
}

export interface TargetSales {
  objectList?: SalesPoint[];
  /** Of the whole year. */
  planValue?: Amount;
  trueValue?: Amount;
  /** Ratios: how much of the year is over, and how much of its target was reached. */
  timeRate?: Amount;
  rate?: Amount;
}

export interface Province {
  provinceCode?: string | number;
  provinceName?: string;
}

/** A province, or a city of the one that was asked for. Their codes are those of the national standard. */
export interface AreaPoint {
  province?: string | number;
  city?: string | number;
  /** In units of ten thousand yuan. */
  money?: Amount;
  customerNumber?: Amount;
}

export interface AreaSales extends KeyFigures {
  objectList?: AreaPoint[];
}

/** By customers, categories or reasons. */
export type Grouping = 'CUSTOMER' | 'CATEGORY' | 'COMPLAINT';

/** What was repaired of one of them. */
export interface RepairCount {
  customerName?: string;
  className?: string;
  complaintItem?: string;
  repairTimes?: Amount;
  /** How many pieces. */
  repairQuantity?: Amount;
  lastTime?: WrittenDate;
}

/** The complaints of one customer, or a single one. */
export interface ComplaintCount {
  customerName?: string;
  returnTimes?: Amount;
  complaintRate?: Amount;
  complaintBillNo?: string;
  className?: string;
  complaintItem?: string;
  createDate?: WrittenDate;
}

/** All figures at once, or one by one. */
export type StatisticsView = '0' | '1';

export type DateType = 'MONTH' | 'QUARTER' | 'YEAR';
export type AttributeType = 'CATEGORY' | 'BRAND';

/** A category or a brand. */
export interface Attribute {
  classId?: Id;
  className?: string;
  brandId?: Id;
  brandName?: string;
}

/** What was sold of it in a month, a quarter or a year. */
export interface AttributeSales extends Attribute {
  /** "2026年第2季度" */
  statisticsTime?: WrittenDate;
  orderTimes?: Amount;
  customerNumber?: Amount;
  /** In yuan. */
  money?: Amount;
}

export type RfmType =
  | 'IMPORTANT_VALUE'
  | 'IMPORTANT_DEVELOP'
  | 'IMPORTANT_DEEP'
  | 'IMPORTANT_RETAIN'
  | 'POTENTIAL_CUSTOMER'
  | 'NEW_CUSTOMER'
  | 'GENERAL_CUSTOMER'
  | 'OUTFLOW_CUSTOMER';

interface Valued {
  customerId?: Id;
  customerName?: string;
  logoUrl?: string;
  rfmType?: string;
  /** The customer's place among all, where they are summed up. */
  ranking?: Amount;
}

/** What a customer has cost. */
export interface CustomerCost extends Valued {
  dealType?: string;
  /** How often, where costs are summed up. */
  number?: Amount;
  billNo?: string;
  /** In yuan. */
  money?: Amount;
  createDate?: WrittenDate;
}

/** What was done to keep a customer. */
export interface Retention extends Valued {
  retentionType?: string;
  number?: Amount;
  /** Who has done it. */
  staffName?: string;
  content?: string;
  createDate?: WrittenDate;
}

/** Of all customers of one value, or of one customer. */
export interface RfmValue extends Valued {
  customerNumber?: Amount;
  /** How many days ago the last order was, how many there were, and for how much. */
  recency?: Amount;
  frequency?: Amount;
  money?: Amount;
  rfmValue?: Amount;
}

export interface Participation {
  customerId?: Id;
  customerName?: string;
  logoUrl?: string;
  /** In how many orders. */
  number?: Amount;
  money?: Amount;
  policyNames?: string[];
  /** Of the last order. */
  createDate?: WrittenDate;
}

export type BudgetArea = 'MARKET_MANAGEMENT' | 'MARKETING_MANAGEMENT';

/** What a task may cost, and what it has cost, in yuan. */
export interface BudgetExecution {
  taskNo?: string;
  taskName?: string;
  budgetMoney?: Amount;
  usedMoney?: Amount;
  createDate?: WrittenDate;
}

/** How long somebody was with a customer, and what came of it. */
export interface VisitEfficiency {
  staffId?: Id;
  staffName?: string;
  customerId?: Id;
  customerName?: string;
  visitTimes?: Amount;
  /** In minutes, on average. */
  visitMinutes?: Amount;
  concludeTimes?: Amount;
  orderMoney?: Amount;
}

/** What somebody has spent, or a single claim. */
export interface ExpenseCount {
  staffId?: Id;
  staffName?: string;
  departmentName?: string;
  number?: Amount;
  billNo?: string;
  money?: Amount;
  createDate?: WrittenDate;
}

/** How often and for how long somebody was away. */
export interface TripCount {
  staffId?: Id;
  staffName?: string;
  departmentName?: string;
  tripTimes?: Amount;
  tripDays?: Amount;
  money?: Amount;
}
