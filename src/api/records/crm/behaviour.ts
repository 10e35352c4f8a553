import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

/** Narrows the figures of customers down. */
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

/** How many customers order that often. */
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
  /** Of all that was sold. */
  saleRatio?: Amount;
}

/** What a customer has bought. Lists of these say how much all of them have. */
export interface SaleRank extends OfCustomer {
  rank?: number;
  orderTimes?: number;
  saleMoney?: Amount;
}

export interface CustomerPurchase extends OfCustomer {
  orderTimes?: number;
  saleMoney?: Amount;
  /** Of one order. */
  averageMoney?: Amount;
  lastOrderDate?: WrittenDate;
}

export interface CustomerBrand extends OfCustomer {
  brandName?: string;
  orderTimes?: number;
  saleMoney?: Amount;
}

/** How much a customer cares for brands: how many they buy, and which one most of all. */
export interface BrandValue extends OfCustomer {
  brandName?: string;
  brandNumber?: number;
  /** The share of that one. */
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

/** Where a customer stands, and within what. */
export interface PortraitValue {
  value?: number;
  maxValue?: number;
  minValue?: number;
}

export type PortraitDimension = 'creditType' | 'orderSize' | 'brandValue' | 'comprehensiveValue' | 'rfmValue' | 'priceSensitivity';

/** How valuable a customer is in each respect, with the categories into which that puts them. */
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

/** What a customer prefers among the products of a category. Both together name the record. */
export interface BuyPreference extends OfCustomer {
  classId?: Id;
  className?: string;
  customerPreferencesList?: { preferences?: string }[];
  logoUrl?: string;
  time?: WrittenDate;
  createDate?: WrittenDate;
}
