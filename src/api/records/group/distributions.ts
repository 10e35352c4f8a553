import type { Amount } from '@/core/unit/money';
import type { Id, Typed } from '../../endpoint';
import type { DateValue } from '@/core/unit/dates';
import type { PackingUnit, PaymentDates } from '../ordering/orders';

/** The state of a distribution: what the head office buys from a supplier for a company of its group. */
export type DistributionState = 'PENDING_SUBMIT' | 'PENDING_APPROVAL' | 'EFFECTIVE' | 'INVALID';

export interface MemberCompany {
  childrenCompanyId?: Id;
  childrenCompanyName?: string;
}

/** A product that a company wants, or gets from a supplier. */
export interface PlanLine {
  id?: Id;
  productId?: Id;
  productName?: string;
  goodsName?: string;
  className?: string;
  classId?: Id;
  /** The id of the product's class, if `classId` is missing. */
  goodsId?: Id;
  productImg?: string;
  subjectId?: Id;
  subjectName?: string;
  unitType?: string;
  unitName?: string;
  baseUnitName?: string;
  smallestUnitName?: string;
  planQuantity?: Amount;
  /** The quantity that was distributed so far. */
  distributionQuantity?: Amount;

  /** Only set if the product was bought from a supplier. */
  unitPrice?: Amount;
  productTax?: TaxRate | Amount;
  packageValueList?: string;
  /** A list, or the same list as JSON text. */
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
  /** Only set after the approval. */
  orderNo?: string;
  totalMoney?: Amount;
  totalTax?: Amount;
  comments?: string;
  /** Stored path of a file. */
  appendix?: string;
  /** Whether the user may change the distribution. `approvalOperateFlag`: whether they may approve it. */
  operateFlag?: boolean;
  approvalOperateFlag?: boolean;
}

interface SupplierOfLine {
  zezevaFlag?: boolean;
  /** The server spells the name like this. */
  suppierId?: Id;
  suppierName?: string;
  relationId?: Id;
  payCategory?: string;
  maxPayDayAfterReceipt?: Amount;
}

/** The quantity that a supplier has to deliver, and the terms. */
export interface SupplierLine extends SupplierOfLine, Pick<PlanLine, 'subjectId' | 'subjectName' | 'productId' | 'productName'> {
  /** In the product's own unit. */
  planQuantity: Typed;
  packagingQuantity: Typed;
  packageName?: string;
  packageValueList?: string;
  /** As JSON text. */
  packingUnitDTOList?: string;
  unitPrice?: Amount;
  productTax?: TaxRate | Amount;
  /** Days from the arrival of the goods to the payment. */
  days?: Amount;
}

export interface DistributionEntry extends MemberCompany {
  planItemIdList: (Id | undefined)[];
  productId?: Id;
  /** The quantity that was left to distribute. */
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

/** Changes the other data of a distribution, one thing at a time. */
export interface DistributionChange extends PaymentDates, Pick<GroupDistribution, 'comments' | 'appendix' | 'payCategory'> {
  id?: Id;
  maxPayDayAfterReceipt?: Amount;
}

/** For a purchase that is paid before it is ordered: whether its buyer can pay. */
export interface PaidAtOnce {
  supplierEnterpriseId?: Id;
  purchaseEnterpriseId?: Id;
  payTerm: 'CashPay';
  orderDealTotalPrice?: Amount;
}
