import type { Id } from '../../endpoint';
import type { DateValue } from '@/core/unit/dates';
import type { PackingUnit } from '../ordering/orders';

type Text = string | null;
type Amount = number | string;

/** What the head office buys for a company of its group, from a supplier. */
export type DistributionState = 'PENDING_SUBMIT' | 'PENDING_APPROVAL' | 'EFFECTIVE' | 'INVALID';

export interface MemberCompany {
  childrenCompanyId?: Id;
  childrenCompanyName?: Text;
}

/** A product that a company wants, or gets of a supplier. */
export interface PlanLine {
  id?: Id;
  productId?: Id;
  productName?: Text;
  goodsName?: Text;
  className?: Text;
  classId?: Id | null;
  /** Says what the product is of where `classId` is missing. */
  goodsId?: Id | null;
  productImg?: Text;
  subjectId?: Id | null;
  subjectName?: Text;
  unitType?: Text;
  unitName?: Text;
  baseUnitName?: Text;
  smallestUnitName?: Text;
  planQuantity?: Amount | null;
  /** How much of that has been distributed so far. */
  distributionQuantity?: Amount | null;

  /** Once it is bought of a supplier. */
  unitPrice?: Amount | null;
  productTax?: TaxRate | Amount | null;
  packageValueList?: Text;
  packingUnitDTOList?: PackingUnit[] | null;
  packagingQuantity?: Amount | null;
}

export interface TaxRate {
  rate?: Amount | null;
}

interface PlannedRecord extends MemberCompany {
  id?: Id;
  billNo?: Text;
  createDate?: DateValue;
  payCategory?: Text;
  distributionPlanItemEntityList?: PlanLine[] | null;
}

/** What a company wants the group to buy. */
export type PurchasePlan = PlannedRecord;

/** Two or three payments. */
export interface PaymentDates {
  firstPayTime?: Text;
  firstPayMoney?: Amount | null;
  secondPayTime?: Text;
  secondPayMoney?: Amount | null;
  thirdPayTime?: Text;
  thirdPayMoney?: Amount | null;
}

export interface GroupDistribution extends PlannedRecord, PaymentDates, SupplierOfLine {
  status?: DistributionState;
  /** Once it is approved. */
  orderNo?: Text;
  totalMoney?: Amount | null;
  totalTax?: Amount | null;
  comments?: Text;
  /** Stored path of a file. */
  appendix?: Text;
  /** Whether the user may change it, and whether they may approve it. */
  operateFlag?: boolean | null;
  approvalOperateFlag?: boolean | null;
}

interface SupplierOfLine {
  zezevaFlag?: boolean | null;
  /** Spelt so by the server. */
  suppierId?: Id | null;
  suppierName?: Text;
  relationId?: Id | null;
  payCategory?: Text;
  maxPayDayAfterReceipt?: Amount | null;
}

/** How much a supplier is to deliver, and on which terms. */
export interface SupplierLine extends SupplierOfLine, Pick<PlanLine, 'subjectId' | 'subjectName' | 'productId' | 'productName'> {
  /** In what the product itself is counted. */
  planQuantity: Amount;
  packagingQuantity: Amount;
  packageName?: string;
  packageValueList?: Text;
  packingUnitDTOList?: PackingUnit[] | null;
  unitPrice?: Amount | null;
  productTax?: TaxRate | Amount | null;
  /** Days until it is paid, after the goods have come. */
  days?: Amount;
}

export interface DistributionEntry extends MemberCompany {
  planItemIdList: (Id | undefined)[];
  productId?: Id;
  /** How much was left to distribute. */
  planQuantity: Amount;
  distributionPurchaseItemDTOS: SupplierLine[];
}

export interface PlanQuery extends MemberCompany {
  productId?: Id;
  productSelectName?: string;
  startDate?: string;
  endDate?: string;
}

export type DistributionQuery = PlanQuery & { status: DistributionState };

/** What is said of a distribution beside its goods: one thing at a time. */
export interface DistributionChange extends PaymentDates, Pick<GroupDistribution, 'comments' | 'appendix' | 'payCategory'> {
  id?: Id;
  maxPayDayAfterReceipt?: Amount;
}

/** Of a purchase that is paid before it is ordered: whether its buyer can. */
export interface PaidAtOnce {
  supplierEnterpriseId?: Id | null;
  purchaseEnterpriseId?: Id;
  payTerm: 'CashPay';
  orderDealTotalPrice?: Amount | null;
}
