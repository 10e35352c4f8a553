import type { WrittenDate } from '@/core/unit/dates';
import type { Id, Typed } from '../../endpoint';
import type { Staff } from '@/api/records/people/staff';
import type { Amount } from '@/core/unit/money';
import type { AssetPlace } from '../issuing/assetOrders';

/** The kinds of fixed assets that differ in taxes and depreciation. */
export type AssetsCategory = 'HOUSE' | 'MACHINE' | 'TRANSPORT' | 'FURNITURE' | 'ELECTRONIC' | 'OTHER';

/** The accounting subjects of fixed assets, from the widest to the narrowest. */
export interface AssetSubject {
  label: string;
  value: string;
  children?: AssetSubject[];
}

/** A fixed asset with its figures in the books. */
export interface LedgerAsset {
  fixedId?: Id;
  assetsName?: string;
  assetsNo?: string;
  subjectName?: string;
  assetsCategory?: string;
  accountTime?: WrittenDate;
  assetsSource?: string;
  providerName?: string;
  originValue?: Amount;
  netValue?: Amount;
  /** A ratio. */
  remainsRate?: Amount;
  /** In months. */
  depreciationTerm?: Amount;
  accumulatedDepreciation?: Amount;
  monthDeprAmount?: Amount;
  departmentName?: string;
  staffName?: string;
  assetsReduce?: Amount;
  customerName?: string;
  receiverName?: string;
  useStatus?: string;
  /** When the asset was sold, rented out, scrapped… */
  businessTime?: WrittenDate;
  operator?: string;
  createDate?: WrittenDate;
}

export interface LedgerQuery {
  /** Empty for all states. */
  useStatus?: string;
  fixedId?: Id;
  assetsName?: string;
  assetsNo?: string;
}

/** When the depreciation of an asset starts, and how fast it is. */
export interface Depreciation {
  /** A ratio. */
  remainsRate: Typed;
  /** In years. */
  depreciationTerm: Typed;
}

/** Documents about fixed assets that somebody enters and others approve. */
interface AssetBill {
  createDate?: WrittenDate;
  createUser?: string;
  staff?: Staff;
  isStart?: boolean;
  isAudit?: boolean;
  isWaitApp?: boolean;
  deleteSign?: boolean;
}

export interface AssetVerdict<State> {
  status: State;
  approvalRemark?: string;
}

// How assets are paid

export interface PayTerms {
  payCondition?: string;
  days?: Amount;
  firstDate?: WrittenDate;
  firstMoney?: Amount;
  secondDate?: WrittenDate;
  secondMoney?: Amount;
  lastDate?: WrittenDate;
  lastMoney?: Amount;
}

export interface PayTermsEntry {
  payCondition?: string;
  goodsPayMoney?: Pick<PayTerms, 'days'>;
  periodPayMoney?: Omit<PayTerms, 'payCondition' | 'days'> & { payNum: number };
}

// Purchases

export type PurchaseState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAIT' | 'APPROVE' | 'WAITUSE' | 'USING' | 'CANCEL';

export interface PurchasedAsset {
  productName?: string;
  taxArea?: Amount;
  /** A ratio. */
  taxRate?: Amount;
  subjectName?: string;
}

export interface AssetPurchaseBill extends AssetBill, PayTerms {
  buyId?: Id;
  fixedId?: Id;
  orderNo?: string;
  assetsBuyStatus?: PurchaseState;
  providerId?: Id;
  providerName?: string;
  connectionFlag?: string;
  subjectId?: Id;
  productId?: Id;
  assetsList?: PurchasedAsset[];
  buyPrice?: Amount;
  payStatus?: string;
  deposit?: Amount;
  sellInfoId?: Id;
  deedTax?: Amount;
  stampTax?: Amount;
  contractNo?: string;
  propertyNo?: string;
}

export interface PurchaseQuery {
  assetsBuyStatus?: string;
  buyId?: Id;
  orderNo?: string;
}

export interface AssetPurchaseEntry {
  buyId?: Id;
  providerId?: Id;
  providerName?: string;
  connectionFlag?: string;
  subjectId?: Id;
  productId?: Id;
  taxArea?: Typed;
  buyPrice: Typed;
  pageId: number;
}

/** A fixed asset that suppliers offer. */
export interface OfferedAsset {
  productId?: Id;
  otherProductId?: Id;
  productName?: string;
}

/** A company with which the user's company trades. */
export interface CompanyName {
  companyId?: Id;
  companyName?: string;
}

// Leases

export type LeaseState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAIT' | 'APPROVE' | 'RENDED' | 'USING' | 'CANCEL';

export interface Lease extends AssetBill {
  generalId?: Id;
  financingId?: Id;
  rentId?: Id;
  fixedId?: Id;
  rentStatus?: LeaseState;
  applyNo?: string;
  rentNo?: string;
  productId?: Id;
  assetsName?: string;
  assetsNo?: string;
  assetsCategory?: string;
  customerName?: string;
  customerId?: Id;
  providerName?: string;
  departmentName?: string;
  departmentId?: Id;
  departmentType?: string;
  monthRentAmount?: Amount;
  deposit?: Amount;
  /** In months, like all terms of the lease. */
  paymentPeriod?: Amount;
  putPeriod?: Amount;
  rentStartTime?: WrittenDate;
  rentTerm?: Amount;
  /** "CONTINUERENT": the lease continues an earlier one, so only its rent and its terms can be entered. */
  continueRent?: string;
  rateList?: string[];
  simpleTax?: string;
  /** A ratio. */
  taxRate?: Amount;
}

export interface LeaseId {
  generalId?: Id;
  financingId?: Id;
  rentId?: Id;
}

export interface LeaseQuery extends LeaseId {
  rentStatus?: string;
  billNo?: string;
}

export interface LeaseTerms {
  paymentPeriod?: Typed;
  putPeriod?: Typed;
  monthRentAmount: Typed;
  rentTerm: Typed;
}

export interface LeaseEntry extends LeaseId, LeaseTerms {
  fixedId?: Id;
  productId?: Id;
  assetsName?: string;
  assetsNo?: string;
  customerId?: Id;
  customerName?: string;
  providerName?: string;
  departmentId?: Id;
  departmentName?: string;
  departmentType?: string;
  deposit?: Typed;
  rentStartTime?: string;
  simpleTax?: string;
  taxRate?: Typed;
  pageId: number;
}

export interface LeaseRenewal extends LeaseTerms {
  originGeneralId?: Id;
  originRentId?: Id;
  pageId: number;
}

export type LeaseVerdict = LeaseId & AssetVerdict<string> & { pageId: number };
export type LeaseMove = LeaseId & AssetPlace & { fixedId?: Id; pageId: number };

// Sales

export type SaleState = 'CLEAR' | 'WAIT' | 'APPROVE' | 'SELL' | 'CANCEL';
/** What is sold. Houses and vehicles are sold by contract, and have taxes of their own. */
export type AssetSaleType = 'HOUSE' | 'TRANSPORT' | 'OTHER';

export interface SaleTax {
  taxType?: string;
  departmentName?: string;
  taxMoney?: Amount;
}

export interface SaleInfo extends PayTerms {
  sellInfoId?: Id;
  id?: Id;
  customerName?: string;
  customerId?: Id;
  sellPrice?: Amount;
  simpleTax?: string | number;
  /** A ratio. */
  taxRate?: Amount;
  tax?: Amount;
  isPayed?: string;
  payStatus?: string;
  depositStatus?: string;
  deposit?: Amount;
}

export interface AssetSale extends AssetBill {
  sellId?: Id;
  applyNo?: string;
  sellType?: AssetSaleType;
  assetsSellStatus?: SaleState;
  fixedId?: Id;
  assetsName?: string;
  assetsNo?: string;
  assetsCategory?: string;
  originValue?: Amount;
  accumulatedDepreciation?: Amount;
  assetsReduce?: Amount;
  assetsClearAmount?: Amount;
  payCondition?: string;
  payStatus?: string;
  deposit?: Amount;
  sellInfoId?: Id;
  sellInfo?: SaleInfo;
  taxDTOS?: SaleTax[];
  contractNo?: string;
}

export interface SaleQuery {
  sellType?: AssetSaleType;
  assetsSellStatus?: string;
  sellId?: Id;
  applyNo?: string;
}

export interface SaleApplication {
  sellId?: Id;
  sellInfoId?: Id;
  sellType?: AssetSaleType;
  customerName?: string;
  customerId?: Id;
  sellPrice: Typed;
  simpleTax?: string;
  taxRate: Typed;
  pageId: number;
}

/** How sales and rents are taxed. */
export type TaxRateType = 'Simple_Tax' | 'GENERAL_RATE' | 'SALE_HOUSE';
