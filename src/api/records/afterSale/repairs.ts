import type { WrittenDate } from '@/core/unit/dates';
import type { ProductNames } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';
import type { DispatchRecord } from '../receiving/dispatch';
import type { Id } from '@/api/endpoint';

/** Goods are awaited from the customer, have arrived, are with a production group, are repaired, or are back with the customer. */
export type RepairBillState =
  | 'Sale_Repair_Waiting_Return'
  | 'Sale_Return_Already_Return'
  | 'Sale_Return_Already_Dispatching'
  | 'Sale_Return_Repaired'
  | 'Sale_Return_Already_Return_Second';

/** Goods in repair: what was wrong with them, and how many are in which state. */
export interface RepairLine extends ProductNames {
  productName?: string;
  picturePath?: string;
  packageValueList?: string;
  saleOrderNo?: string;
  complaintItem?: string;
  issueDescription?: string;
  /** The remarks of quality control. */
  inspectorDescription?: string;
  plannedRepairQuantity?: Amount;
  actualRepairQuantity?: Amount;
  dispatchNum?: Amount;
  repairCompletedNum?: Amount;
  saleFinallyReturnNum?: Amount;
}

/** Goods of a complaint that are repaired. */
export interface RepairBill {
  id?: Id;
  repairBillNo?: string;
  repairFlag?: RepairBillState;
  sourceComplaintBillNo?: string;
  purchaseEnterpriseId?: Id;
  purchaseEnterpriseName?: string;
  createDate?: WrittenDate;
  repairBillDetailDTOList?: RepairLine[];
}

export interface RepairBillQuery {
  repairFlag: RepairBillState;
}

/** Bought goods wait for their transport to the supplier, are at the supplier, or have returned. */
export type PurchaseRepairState =
  | 'Purchase_Repair_Waiting_Return'
  | 'Purchase_Return_Already_Return_Purchase'
  | 'Purchase_Return_Already_Return';

/** Goods that their supplier repairs. */
export interface PurchaseRepair extends ProductNames {
  id?: Id;
  repairFlag?: PurchaseRepairState;
  supplierId?: Id;
  supplierName?: string;
  productName?: string;
  picturePath?: string;
  packageValueList?: string;
  plannedRepairQuantity?: Amount;
  createDate?: WrittenDate;
  repairBillDetailDTOList?: Pick<RepairLine, 'complaintItem' | 'issueDescription'>[];
}

export interface PurchaseRepairQuery {
  repairFlag: PurchaseRepairState;
  supplierId?: Id;
}

/** Goods that a production group has to repair. */
export interface ReworkProduct extends ProductNames {
  defectiveRepairProductId?: Id;
  /** The id of the product's class. */
  goodsId?: Id;
  productName?: string;
  productImg?: string;
  packageValueList?: string;
  quantity?: Amount;
  issueDescription?: string;
}

/** Who repairs goods, when, and where the goods go afterwards. */
export interface ReworkDispatch {
  departmentId?: Id;
  departmentName?: string;
  groupId?: Id;
  groupName?: string;
  schedulingId?: Id;
  schedulingName?: string;
  /** "YYYY-MM-DD HH:mm" */
  startWorkTime?: WrittenDate;
  endWorkTime?: WrittenDate;
  date?: WrittenDate;
  inputWarehouseId?: Id;
  inputWarehouseName?: string;
  /** The staff on duty that day. */
  dispatchs?: Pick<DispatchRecord, 'staffId' | 'staffName' | 'type'>[];
}

export type ReworkState = 'WAIT_DISPATCH' | 'ALREADY_DISPATCH';

/** Goods that have come back for repair. */
export interface ReworkRepair extends ReworkDispatch {
  id?: Id;
  reworkRepairNo?: string;
  reworkState?: ReworkState;
  customerName?: string;
  createDate?: WrittenDate;
  productBOS?: ReworkProduct[];
}
