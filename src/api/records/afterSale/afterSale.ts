import type { WrittenDate } from '@/core/unit/dates';
import type { Amount } from '@/core/unit/money';
import type { Id } from '@/api/endpoint';
import type { Order, PaymentTerms } from '../ordering/orders';

/** A part that goes into a repair, or is sold for it. */
export interface SparePart {
  materialId?: Id;
  productName?: string;
  unitPrice?: Amount;
  orderQuantity?: Amount;
  unitName?: string;
  /** Price times quantity. */
  businessDealTotalPrice?: Amount;
}

/** How something is paid. Instalments are a list of the terms, or have fields there or on the record itself. */
interface Payable extends Pick<
  Order,
  'firstPayTime' | 'firstPayMoney' | 'secondPayTime' | 'secondPayMoney' | 'thirdPayTime' | 'thirdPayMoney' | 'maxPayDayAfterReceipt'
> {
  id?: Id;
  approveNo?: string;
  payTerm?: Id;
  /** Several terms that hold together. */
  payTermSet?: (string | number)[];
  paymentTerms?: PaymentTerms;
  createDate?: WrittenDate;
  /** What the user may do with it, and whether it can be deleted. */
  isStart?: boolean;
  isAudit?: boolean;
  deleteSign?: boolean;
}

/** How far the repair of a product is: Wait_Edit has come back to its author. */
export type RepairState = 'Wait_Submit' | 'Wait_Edit' | 'Wait_Approval' | 'Approved' | 'DISPATCHED' | 'Already_Fail';

export interface Dispatched {
  departmentId?: Id;
  departmentName?: string;
  staffId?: Id;
  staffName?: string;
}

/** A customer's report of a faulty product, and what is done about it. */
export interface Repair extends Payable {
  businessStatus?: RepairState;
  customerId?: Id;
  customerName?: string;
  productId?: Id;
  productName?: string;
  faultName?: string;
  urgency?: string;
  faultDescribe?: string;
  /** When somebody comes. */
  startDate?: WrittenDate;
  endDate?: WrittenDate;
  maintenanceDispatchList?: Dispatched[];
  sparePartsList?: SparePart[];
}

export interface RepairEntry extends Pick<Repair, 'id' | 'customerId' | 'productId'> {
  customerName: string;
  productName: string;
  faultName: string;
  urgency: string;
  faultDescribe: string;
  moduleId: number;
}

export interface RepairQuery {
  businessStatus?: RepairState;
  customerId?: Id;
  approveNo?: string;
}

/** Who repairs it and when, with which parts. */
export interface RepairDispatch {
  startDate: string;
  endDate: string;
  maintenanceDispatchList: Dispatched[];
  sparePartsList: SparePart[];
  paymentTerms: { payTerm?: string };
}

/** One repair is cancelled; several are deleted. */
export type RepairCancellation = Pick<Repair, 'approveNo' | 'businessStatus'> | { approveNoList: (string | undefined)[] };

export type AccessoryState = 'Wait_Submit' | 'Wait_Edit' | 'Approval_Wait' | 'Approval_Agree' | 'Already_Fail';

/** A product as a line of a sale. */
export interface AccessoryLine extends SparePart {
  classId?: Id;
  className?: string;
  brandId?: Id;
  brandName?: string;
  stardId?: Id;
  stardName?: string;
  specificationName?: string;
  modelId?: Id;
  modelName?: string;
  gradeId?: Id;
  gradeName?: string;
  colorId?: Id;
  colorName?: string;
  unitId?: Id;
  baseUnitName?: string;
  smallUnitName?: string;
  materialCode?: string;
  taxRate?: Amount;
  /** Stored path of its picture, under one of three names. */
  picturePath?: string;
  productImg?: string;
  pic?: string;
}

/** Accessories that a customer buys after the repair of a product. */
export interface AccessorySale extends Payable {
  businessStatus?: AccessoryState;
  orderNo?: string;
  purchaseEnterpriseId?: Id;
  purchaseEnterpriseName?: string;
  /** Number of the repair. */
  maintenanceNo?: string;
  /** The product that was repaired. */
  sourceProductId?: Id;
  sourceProductName?: string;
  itemDTOS?: AccessoryLine[];
}

export interface AccessoryEntry extends Pick<AccessorySale, 'id' | 'approveNo' | 'purchaseEnterpriseId' | 'sourceProductId'> {
  purchaseEnterpriseName: string;
  maintenanceNo: string;
  sourceProductName: string;
  itemDTOS: AccessoryLine[];
  payTerm: string;
  maxPayDayAfterReceipt?: Amount;
  /** It is applied for at once. Otherwise its author submits it later. */
  businessStatus?: 'Approval_Wait';
}

export interface AccessoryQuery {
  businessStatus?: AccessoryState;
}

export interface AccessoryApproval {
  approveNos: (string | undefined)[];
  approvalEnum: 'Already_Ratify' | 'Already_Fail' | 'Reject';
  approvalRemark: string;
  moduleId?: number;
}

/** The instalments of a repair's parts, or of a sale. */
export interface InstalmentEntry extends Pick<Payable, 'id' | 'approveNo'> {
  paymentTerms: PaymentTerms;
}
