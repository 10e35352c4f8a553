import type { Id } from '../../endpoint';

type Text = string | null;
type Time = string | number | null;
type Amount = string | number | null;

/** Narrows the figures of customers down. */
export interface FigureQuery {
  startTime?: string;
  endTime?: string;
  customerId?: Id;
}

interface OfCustomer {
  customerId?: Id;
  customerName?: Text;
}

/** How often a customer orders in a month. */
export interface PurchaseFrequency extends OfCustomer {
  avgOrderBuyRate?: Amount;
}

/** How many customers order that often. */
export interface FrequencyShare {
  avgOrderBuyRate?: Amount;
  customerNumber?: number | null;
}

/** What was sold by one channel, or of one category. Amounts are in yuan everywhere. */
export interface ChannelFigure {
  channel?: Text;
  classId?: Id;
  className?: Text;
  customerNumber?: number | null;
  saleMoney?: Amount;
  /** Of all that was sold. */
  saleRatio?: Amount;
}

/** What a customer has bought. Lists of these say how much all of them have. */
export interface SaleRank extends OfCustomer {
  rank?: number | null;
  orderTimes?: number | null;
  saleMoney?: Amount;
}

export interface CustomerPurchase extends OfCustomer {
  orderTimes?: number | null;
  saleMoney?: Amount;
  /** Of one order. */
  averageMoney?: Amount;
  lastOrderDate?: Time;
}

export interface CustomerBrand extends OfCustomer {
  brandName?: Text;
  orderTimes?: number | null;
  saleMoney?: Amount;
}

/** How much a customer cares for brands: how many they buy, and which one most of all. */
export interface BrandValue extends OfCustomer {
  brandName?: Text;
  brandNumber?: number | null;
  /** The share of that one. */
  brandRatio?: Amount;
}

export interface CompositeValue extends OfCustomer {
  rank?: number | null;
  compositeScore?: Amount;
  compositeType?: Text;
  saleMoney?: Amount;
}

export interface ProfitValue extends OfCustomer {
  rank?: number | null;
  saleMoney?: Amount;
  profitMoney?: Amount;
}

export interface CreditScore extends OfCustomer {
  creditScore?: Amount;
  creditType?: Text;
}

/** What has changed the score of a customer. */
export interface CreditChange extends OfCustomer {
  changeScore?: number | null;
  reason?: Text;
  createDate?: Time;
}

/** A list of figures with the sum of all of them. */
export interface Summed {
  totalMoney?: Amount;
}

// One customer

export type PortraitPeriod = 'ONR_MONTHS' | 'THREE_MONTHS' | 'SIX_MONTHS';

/** Where a customer stands, and within what. */
export interface PortraitValue {
  value?: number | null;
  maxValue?: number | null;
  minValue?: number | null;
}

export type PortraitDimension = 'creditType' | 'orderSize' | 'brandValue' | 'comprehensiveValue' | 'rfmValue' | 'priceSensitivity';

/** How valuable a customer is in each respect, with the categories into which that puts them. */
export interface Portrait extends Partial<Record<PortraitDimension, PortraitValue | null>> {
  rfmValueStr?: Text;
  priceSensitivityStr?: Text;
  comprehensiveValueStr?: Text;
  brandValueStr?: Text;
  orderSizeStr?: Text;
  creditTypeStr?: string[] | null;
}

/** The people of a customer, and what they do there. */
export interface StaffPortrait {
  companyId?: Id;
  companyName?: Text;
  customerStaffRoleDTOS?: { staffName?: Text; businessRoleType?: Text; departName?: Text }[] | null;
}

/** What a customer prefers among the products of a category. Both together name the record. */
export interface BuyPreference extends OfCustomer {
  classId?: Id;
  className?: Text;
  customerPreferencesList?: { preferences?: Text }[] | null;
  logoUrl?: Text;
  time?: Time;
  createDate?: Time;
}
