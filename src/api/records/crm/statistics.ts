import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

/** From the first day of a month to the last day of another. */
export interface MonthRange {
  startMonth?: string;
  endMonth?: string;
}

/** The figures of one month. */
export interface MonthFigure {
  /** A day in the month. */
  monthStr?: string;
  repairTimes?: Amount;
  /** The amount of the returned goods, in yuan. */
  sumPrice?: Amount;
  serviceTimes?: Amount;
}

/** The share of one category or one reason. */
export interface Share {
  className?: string;
  complaintItem?: string;
  serviceType?: string;
  repairTimes?: Amount;
  actualAllQuantity?: Amount;
  serviceTimes?: Amount;
}

/** The figures below a chart, as the server has calculated them. */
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

/** The share of complaints about one category, or for one reason: a ratio. */
export interface ComplaintShare {
  className?: string;
  complaintItem?: string;
  complaintRate?: Amount;
}

/** One of the subjects of a market survey, with its share in percent. */
export interface SurveyShare {
  surveyTargetName?: string;
  rate?: Amount;
}

export interface MarketSurvey {
  surveyManagementId?: Id;
  surveyName?: string;
  /** The date of the survey. */
  surveyTime?: WrittenDate;
}

export interface Period {
  startTime?: string;
  endTime?: string;
}

/** Planned and real sales of a month, a category or a brand, in units of ten thousand yuan. */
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
  /** The target of the whole year. */
  planValue?: Amount;
  trueValue?: Amount;
  /** How much of the year is over. `rate`: how much of its target was reached. Both are ratios. */
  timeRate?: Amount;
  rate?: Amount;
}

export interface Province {
  provinceCode?: string | number;
  provinceName?: string;
}

/** A province, or a city of the requested province. Their codes follow the national standard. */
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

/** Grouped by customers, categories or reasons. */
export type Grouping = 'CUSTOMER' | 'CATEGORY' | 'COMPLAINT';

/** The repairs for one customer, one category or one reason. */
export interface RepairCount {
  customerName?: string;
  className?: string;
  complaintItem?: string;
  repairTimes?: Amount;
  /** The number of repaired pieces. */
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

/** 0: the sums, 1: single records. */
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

/** The sales of a category or brand in a month, a quarter or a year. */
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
  /** The customer's rank. Only set if the figures are sums. */
  ranking?: Amount;
}

/** What a customer has cost. */
export interface CustomerCost extends Valued {
  dealType?: string;
  /** The number of costs. Only set if the figures are sums. */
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
  /** The employee who has done it. */
  staffName?: string;
  content?: string;
  createDate?: WrittenDate;
}

/** The value of one customer, or of all customers with the same value. */
export interface RfmValue extends Valued {
  customerNumber?: Amount;
  /** How many days ago the last order was. `frequency` is the number of orders, `money` their amount. */
  recency?: Amount;
  frequency?: Amount;
  money?: Amount;
  rfmValue?: Amount;
}

export interface Participation {
  customerId?: Id;
  customerName?: string;
  logoUrl?: string;
  /** The number of orders. */
  number?: Amount;
  money?: Amount;
  policyNames?: string[];
  /** The date of the last order. */
  createDate?: WrittenDate;
}

export type BudgetArea = 'MARKET_MANAGEMENT' | 'MARKETING_MANAGEMENT';

/** The budget of a task, and what the task has cost, in yuan. */
export interface BudgetExecution {
  taskNo?: string;
  taskName?: string;
  budgetMoney?: Amount;
  usedMoney?: Amount;
  createDate?: WrittenDate;
}

/** How long an employee was with a customer, and the results. */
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

/** The expenses of an employee, or a single claim. */
export interface ExpenseCount {
  staffId?: Id;
  staffName?: string;
  departmentName?: string;
  number?: Amount;
  billNo?: string;
  money?: Amount;
  createDate?: WrittenDate;
}

/** How often and for how long an employee was on business trips. */
export interface TripCount {
  staffId?: Id;
  staffName?: string;
  departmentName?: string;
  tripTimes?: Amount;
  tripDays?: Amount;
  money?: Amount;
}
