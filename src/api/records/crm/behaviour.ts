import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

/** Filters the figures of customers. */
export interface FigureQuery {
  startTime?: string;
  endTime?: string;
  customerId?: Id;
}

interface OfCustomer {
  customerId?: Id;
  customerName?: string;
}

/** How often a customer orders in a month. */
export interface PurchaseFrequency extends OfCustomer {
  avgOrderBuyRate?: Amount;
}

/** How many customers have the same order frequency. */
export interface FrequencyShare {
  avgOrderBuyRate?: Amount;
  customerNumber?: number;
}

/** What was sold by one channel, or of one category. Amounts are in yuan everywhere. */
export interface ChannelFigure {
  channel?: string;
  classId?: Id;
  className?: string;
  customerNumber?: number;
  saleMoney?: Amount;
  /** The share of all sales. */
  saleRatio?: Amount;
}

/** What a customer has bought. The list also has the sum of all customers. */
export interface SaleRank extends OfCustomer {
  rank?: number;
  orderTimes?: number;
  saleMoney?: Amount;
}

export interface CustomerPurchase extends OfCustomer {
  orderTimes?: number;
  saleMoney?: Amount;
  /** The average amount of one order. */
  averageMoney?: Amount;
  lastOrderDate?: WrittenDate;
}

export interface CustomerBrand extends OfCustomer {
  brandName?: string;
  orderTimes?: number;
  saleMoney?: Amount;
}

/** How many brands a customer buys, and which one most of all. */
export interface BrandValue extends OfCustomer {
  brandName?: string;
  brandNumber?: number;
  /** The share of this brand. */
  brandRatio?: Amount;
}

export interface CompositeValue extends OfCustomer {
  rank?: number;
  compositeScore?: Amount;
  compositeType?: string;
  saleMoney?: Amount;
}

export interface ProfitValue extends OfCustomer {
  rank?: number;
  saleMoney?: Amount;
  profitMoney?: Amount;
}

export interface CreditScore extends OfCustomer {
  creditScore?: Amount;
  creditType?: string;
}

/** What has changed the score of a customer. */
export interface CreditChange extends OfCustomer {
  changeScore?: number;
  reason?: string;
  createDate?: WrittenDate;
}

/** A list of figures with the sum of all of them. */
export interface Summed {
  totalMoney?: Amount;
}

// One customer

export type PortraitPeriod = 'ONR_MONTHS' | 'THREE_MONTHS' | 'SIX_MONTHS';

/** A customer's value, with the highest and the lowest value that there is. */
export interface PortraitValue {
  value?: number;
  maxValue?: number;
  minValue?: number;
}

export type PortraitDimension = 'creditType' | 'orderSize' | 'brandValue' | 'comprehensiveValue' | 'rfmValue' | 'priceSensitivity';

/** How valuable a customer is in each respect, and the categories that follow from it. */
export interface Portrait extends Partial<Record<PortraitDimension, PortraitValue>> {
  rfmValueStr?: string;
  priceSensitivityStr?: string;
  comprehensiveValueStr?: string;
  brandValueStr?: string;
  orderSizeStr?: string;
  creditTypeStr?: string[];
}

/** The people of a customer, and what they do there. */
export interface StaffPortrait {
  companyId?: Id;
  companyName?: string;
  customerStaffRoleDTOS?: { staffName?: string; businessRoleType?: string; departName?: string }[];
}

/** What a customer prefers among the products of a category. Both ids together identify the record. */
export interface BuyPreference extends OfCustomer {
  classId?: Id;
  className?: string;
  customerPreferencesList?: { preferences?: string }[];
  logoUrl?: string;
  time?: WrittenDate;
  createDate?: WrittenDate;
}
