import type { Amount } from '@/core/unit/money';
import type { Id, Typed } from '../../endpoint';
import type { DateValue } from '@/core/unit/dates';
import type { PackingUnit, PaymentDates } from '../ordering/orders';

/** What the head office buys for a company of its group, from a supplier. */
export type DistributionState = 'PENDING_SUBMIT' | 'PENDING_APPROVAL' | 'EFFECTIVE' | 'INVALID';

export interface MemberCompany {
  childrenCompanyId?: Id;
  childrenCompanyName?: string;
}

/** A product that a company wants, or gets of a supplier. */
export interface PlanLine {
  id?: Id;
  productId?: Id;
  productName?: string;
  goodsName?: string;
  className?: string;
  classId?: Id;
  /** Says what the product is of where `classId` is missing. */
  goodsId?: Id;
  productImg?: string;
  subjectId?: Id;
  subjectName?: string;
  unitType?: string;
  unitName?: string;
  baseUnitName?: string;
  smallestUnitName?: string;
  planQuantity?: Amount;
  /** How much of that has been distributed so far. */
  distributionQuantity?: Amount;

  /** Once it is bought of a supplier. */
  unitPrice?: Amount;
  productTax?: TaxRate | Amount;
  packageValueList?: string;
  /** Also as JSON text. */
  packingUnitDTOList?: PackingUnit[] | string;
  packagingQuantity?: Amount;
}

export interface TaxRate {
  rate?: Amount;
}

interface PlannedRecord extends MemberCompany {
  id?: Id;
  billNo?: string;
  createDate?: DateValue;
  payCategory?: string;
  distributionPlanItemEntityList?: PlanLine[];
}

/** What a company wants the group to buy. */
export type PurchasePlan = PlannedRecord;

export interface GroupDistribution extends PlannedRecord, PaymentDates, SupplierOfLine {
  status?: DistributionState;
  /** Once it is approved. */
  orderNo?: string;
  totalMoney?: Amount;
  totalTax?: Amount;
  comments?: string;
  /** Stored path of a file. */
  appendix?: string;
  /** Whether the user may change it, and whether they may approve it. */
  operateFlag?: boolean;
  approvalOperateFlag?: boolean;
}

interface SupplierOfLine {
  zezevaFlag?: boolean;
  /** Spelt so by the server. */
  suppierId?: Id;
  suppierName?: string;
  relationId?: Id;
  payCategory?: string;
  maxPayDayAfterReceipt?: Amount;
}

/** How much a supplier is to deliver, and on which terms. */
export interface SupplierLine extends SupplierOfLine, Pick<PlanLine, 'subjectId' | 'subjectName' | 'productId' | 'productName'> {
  /** In what the product itself is counted. */
  planQuantity: Typed;
  packagingQuantity: Typed;
  packageName?: string;
  packageValueList?: string;
  /** As JSON text. */
  packingUnitDTOList?: string;
  unitPrice?: Amount;
  productTax?: TaxRate | Amount;
  /** Days until it is paid, after the goods have come. */
  days?: Amount;
}

export interface DistributionEntry extends MemberCompany {
  planItemIdList: (Id | undefined)[];
  productId?: Id;
  /** How much was left to distribute. */
  planQuantity: Typed;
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
  supplierEnterpriseId?: Id;
  purchaseEnterpriseId?: Id;
  payTerm: 'CashPay';
  orderDealTotalPrice?: Amount;
}
