import type { Amount } from '@/core/unit/money';
import type { Id } from '@/api/endpoint';
import type { Order, PaymentTerms } from '../ordering/orders';

type Text = string | null;

/** A part that goes into a repair, or is sold for it. */
export interface SparePart {
  materialId?: Id;
  productName?: Text;
  unitPrice?: Amount;
  orderQuantity?: Amount;
  unitName?: Text;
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
  payTerm?: Id | null;
  /** Several terms that hold together. */
  payTermSet?: Id[] | null;
  paymentTerms?: PaymentTerms | null;
  createDate?: string | number;
  /** What the user may do with it, and whether it can be deleted. */
  isStart?: boolean;
  isAudit?: boolean;
  deleteSign?: boolean | null;
}

/** How far the repair of a product is: Wait_Edit has come back to its author. */
export type RepairState = 'Wait_Submit' | 'Wait_Edit' | 'Wait_Approval' | 'Approved' | 'DISPATCHED' | 'Already_Fail';

export interface Dispatched {
  departmentId?: Id;
  departmentName?: Text;
  staffId?: Id;
  staffName?: Text;
}

/** A customer's report of a faulty product, and what is done about it. */
export interface Repair extends Payable {
  businessStatus?: RepairState;
  customerId?: Id;
  customerName?: Text;
  productId?: Id;
  productName?: Text;
  faultName?: Text;
  urgency?: Text;
  faultDescribe?: Text;
  /** When somebody comes. */
  startDate?: Text;
  endDate?: Text;
  maintenanceDispatchList?: Dispatched[] | null;
  sparePartsList?: SparePart[] | null;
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
  paymentTerms: { payTerm: string | null };
}

/** One repair is cancelled; several are deleted. */
export type RepairCancellation = Pick<Repair, 'approveNo' | 'businessStatus'> | { approveNoList: (string | undefined)[] };

export type AccessoryState = 'Wait_Submit' | 'Wait_Edit' | 'Approval_Wait' | 'Approval_Agree' | 'Already_Fail';

/** A product as a line of a sale. */
export interface AccessoryLine extends SparePart {
  classId?: Id;
  className?: Text;
  brandId?: Id;
  brandName?: Text;
  stardId?: Id;
  stardName?: Text;
  specificationName?: Text;
  modelId?: Id;
  modelName?: Text;
  gradeId?: Id;
  gradeName?: Text;
  colorId?: Id;
  colorName?: Text;
  unitId?: Id;
  baseUnitName?: Text;
  smallUnitName?: Text;
  materialCode?: Text;
  taxRate?: Amount;
  /** Stored path of its picture, under one of three names. */
  picturePath?: Text;
  productImg?: Text;
  pic?: Text;
}

/** Accessories that a customer buys after the repair of a product. */
export interface AccessorySale extends Payable {
  businessStatus?: AccessoryState;
  orderNo?: string;
  purchaseEnterpriseId?: Id;
  purchaseEnterpriseName?: string;
  /** Number of the repair. */
  maintenanceNo?: Text;
  /** The product that was repaired. */
  sourceProductId?: Id;
  sourceProductName?: Text;
  itemDTOS?: AccessoryLine[] | null;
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
