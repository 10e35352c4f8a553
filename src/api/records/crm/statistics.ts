import type { Id } from '../../endpoint';

type Amount = string | number | null;
type Text = string | null;

/** From the first day of a month to the last day of another. */
export interface MonthRange {
  startMonth?: string;
  endMonth?: string;
}

/** What happened in a month. */
export interface MonthFigure {
  /** A day in it. */
  monthStr?: Text;
  repairTimes?: Amount;
  /** Of what was returned, in yuan. */
  sumPrice?: Amount;
  serviceTimes?: Amount;
}

/** How much of it was of one category, or for one reason. */
export interface Share {
  className?: Text;
  complaintItem?: Text;
  serviceType?: Text;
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
  returnCrmDTOList?: { monthStr?: Text; returnTimes?: Amount }[] | null;
}

/** What customers were unhappy about without complaining. */
export interface MonthlyGrumbles extends KeyFigures {
  overviewCrmDTOList?: { time?: Text; frequency?: Amount }[] | null;
}

/** How much of all complaints is about one category, or for one reason: a ratio. */
export interface ComplaintShare {
  className?: Text;
  complaintItem?: Text;
  complaintRate?: Amount;
}

/** One of those whom a market survey is about, with its share in percent. */
export interface SurveyShare {
  surveyTargetName?: Text;
  rate?: Amount;
}

export interface MarketSurvey {
  surveyManagementId?: Id;
  surveyName?: Text;
  /** When people were asked. */
  surveyTime?: Text;
}

export interface Period {
  startTime?: string;
  endTime?: string;
}

/** What was to be sold and what was, in units of ten thousand yuan: in a month, of a category or of a brand. */
export interface SalesPoint {
  monthTime?: Text;
  className?: Text;
  brandName?: Text;
  monthPlanSales?: Amount;
  monthRealitySales?: Amount;
  classPlanSales?: Amount;
  classRealitySales?: Amount;
  brandPlanSales?: Amount;
  brandRealitySales?: Amount;
}

export interface TargetSales {
  objectList?: SalesPoint[] | null;
  /** Of the whole year. */
  planValue?: Amount;
  trueValue?: Amount;
  /** Ratios: how much of the year is over, and how much of its target was reached. */
  timeRate?: Amount;
  rate?: Amount;
}

export interface Province {
  provinceCode?: Id;
  provinceName?: Text;
}

/** A province, or a city of the one that was asked for. Their codes are those of the national standard. */
export interface AreaPoint {
  province?: Text;
  city?: Text;
  /** In units of ten thousand yuan. */
  money?: Amount;
  customerNumber?: Amount;
}

export interface AreaSales extends KeyFigures {
  objectList?: AreaPoint[] | null;
}

/** By customers, categories or reasons. */
export type Grouping = 'CUSTOMER' | 'CATEGORY' | 'COMPLAINT';

/** What was repaired of one of them. */
export interface RepairCount {
  customerName?: Text;
  className?: Text;
  complaintItem?: Text;
  repairTimes?: Amount;
  /** How many pieces. */
  repairQuantity?: Amount;
  lastTime?: Id | null;
}

/** The complaints of one customer, or a single one. */
export interface ComplaintCount {
  customerName?: Text;
  returnTimes?: Amount;
  complaintRate?: Amount;
  complaintBillNo?: Text;
  className?: Text;
  complaintItem?: Text;
  createDate?: Id | null;
}

/** All figures at once, or one by one. */
export type StatisticsView = '0' | '1';

export type DateType = 'MONTH' | 'QUARTER' | 'YEAR';
export type AttributeType = 'CATEGORY' | 'BRAND';

/** A category or a brand. */
export interface Attribute {
  classId?: Id;
  className?: Text;
  brandId?: Id;
  brandName?: Text;
}

/** What was sold of it in a month, a quarter or a year. */
export interface AttributeSales extends Attribute {
  /** "2026年第2季度" */
  statisticsTime?: Text;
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
  customerName?: Text;
  logoUrl?: Text;
  rfmType?: Text;
  /** The customer's place among all, where they are summed up. */
  ranking?: Amount;
}

/** What a customer has cost. */
export interface CustomerCost extends Valued {
  dealType?: Text;
  /** How often, where costs are summed up. */
  number?: Amount;
  billNo?: Text;
  /** In yuan. */
  money?: Amount;
  createDate?: Id | null;
}

/** What was done to keep a customer. */
export interface Retention extends Valued {
  retentionType?: Text;
  number?: Amount;
  /** Who has done it. */
  staffName?: Text;
  content?: Text;
  createDate?: Id | null;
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
  customerName?: Text;
  logoUrl?: Text;
  /** In how many orders. */
  number?: Amount;
  money?: Amount;
  policyNames?: string[] | null;
  /** Of the last order. */
  createDate?: Id | null;
}

export type BudgetArea = 'MARKET_MANAGEMENT' | 'MARKETING_MANAGEMENT';

/** What a task may cost, and what it has cost, in yuan. */
export interface BudgetExecution {
  taskNo?: Text;
  taskName?: Text;
  budgetMoney?: Amount;
  usedMoney?: Amount;
  createDate?: Id | null;
}

/** How long somebody was with a customer, and what came of it. */
export interface VisitEfficiency {
  staffId?: Id;
  staffName?: Text;
  customerId?: Id | null;
  customerName?: Text;
  visitTimes?: Amount;
  /** In minutes, on average. */
  visitMinutes?: Amount;
  concludeTimes?: Amount;
  orderMoney?: Amount;
}

/** What somebody has spent, or a single claim. */
export interface ExpenseCount {
  staffId?: Id;
  staffName?: Text;
  departmentName?: Text;
  number?: Amount;
  billNo?: Text;
  money?: Amount;
  createDate?: Id | null;
}

/** How often and for how long somebody was away. */
export interface TripCount {
  staffId?: Id;
  staffName?: Text;
  departmentName?: Text;
  tripTimes?: Amount;
  tripDays?: Amount;
  money?: Amount;
}
