import type { WrittenDate } from '@/core/unit/dates';
import type { Amount } from '@/core/unit/money';
import type { Id } from '@/api/endpoint';
import type { Order, PaymentTerms } from '../ordering/orders';

/** A spare part that is used in a repair, or sold for it. */
export interface SparePart {
  materialId?: Id;
  productName?: string;
  unitPrice?: Amount;
  orderQuantity?: Amount;
  unitName?: string;
  /** Price times quantity. */
  businessDealTotalPrice?: Amount;
}

/** How something is paid. Instalments may be a list in the terms, fields of the terms, or fields of the record itself. */
interface Payable extends Pick<
  Order,
  'firstPayTime' | 'firstPayMoney' | 'secondPayTime' | 'secondPayMoney' | 'thirdPayTime' | 'thirdPayMoney' | 'maxPayDayAfterReceipt'
> {
  id?: Id;
  approveNo?: string;
  payTerm?: Id;
  /** Several payment terms that apply together. */
  payTermSet?: (string | number)[];
  paymentTerms?: PaymentTerms;
  createDate?: WrittenDate;
  /** What the user may do with the record, and whether it can be deleted. */
  isStart?: boolean;
  isAudit?: boolean;
  deleteSign?: boolean;
}

/** The state of a repair. Wait_Edit: the repair was returned to its author. */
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
  /** When the repairer comes. */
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

/** Who repairs a product, when, and with which parts. */
export interface RepairDispatch {
  startDate: string;
  endDate: string;
  maintenanceDispatchList: Dispatched[];
  sparePartsList: SparePart[];
  paymentTerms: { payTerm?: string };
}

/** Cancels one repair, or deletes several. */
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
  /** The stored path of the picture. The server uses one of three names for it. */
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
  /** The number of the repair. */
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
  /** If set, the sale is submitted at once. Otherwise, its author submits it later. */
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
