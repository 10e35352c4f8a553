import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id, PageQuery, Typed } from '@/api/endpoint';

/** A product that is made from others, or from which others are made. */
export interface ReformProduct {
  productId?: Id;
  productCode?: string;
  productName?: string;
  classId?: Id;
  className?: string;
  unitType?: string;
  unitId?: Id;
  unitName?: string;
  baseUnitId?: Id;
  baseUnitName?: string;
  productLogo?: string;
  primaryProduct?: string;
}

/** A product that can be reformed, because its stock is older than the requested age. */
export interface AgedProduct extends ReformProduct {
  stockQuantity?: Amount;
}

/** How much of an aged product is reformed. */
export interface ReformLine {
  productId?: Id;
  productName?: string;
  quantity?: Amount;
  /** For how many days the goods must have been in stock. */
  warehouseTime?: Amount;
  unitName?: string;
  bindingStock?: boolean | '';
}

export interface ReformMaterial {
  productId?: Id;
  productName?: string;
  quantity?: Amount;
  unitName?: string;
}

/** Where and by whom a reform is done. */
export interface ReformDispatch {
  dispatchDate?: WrittenDate;
  prodLineName?: string;
  groupName?: string;
  schedulingName?: string;
  warehouseName?: string;
}

export type ReformPlanState =
  | 'WAIT_SUBMIT'
  | 'ALREADY_REJECT'
  | 'PENDING_APPROVAL'
  | 'WAIT_DISPATCHED'
  | 'DISPATCHED'
  | 'CLOSED_CASE'
  | 'ALREADY_FAIL';

/** A plan to make another product from stock that is too old. */
export interface ReformPlan extends ReformProduct, ReformDispatch {
  orderProductReformPlanId?: Id;
  /** The id of the order that carries out the plan. */
  orderProductReformId?: Id;
  status?: ReformPlanState;
  applyNo?: string;
  billNo?: string;
  /** "PDD": the plan comes from a schedule. */
  billType?: string;
  reformSn?: string;
  customerName?: string;
  orderSn?: string;
  orderDate?: WrittenDate;
  quantity?: Amount;
  schedulingQuantity?: Amount;
  inputQuantity?: Amount;
  schedulingDate?: WrittenDate;
  planDeliveryDate?: WrittenDate;
  itemList?: ReformLine[];
  materialList?: ReformMaterial[];
  /** `materialList` as some methods name it. */
  materialItemList?: ReformMaterial[];
  classifyAttributeId?: Id;
  classId?: Id;
  subjectId?: Id;
  createDate?: WrittenDate;
  createUser?: string;
}

export interface ReformPlanEntry extends ReformProduct {
  quantity: Typed;
  itemDTOList: (ReformLine & { days?: Amount; number?: Amount })[];
  materialList: ReformMaterial[];
  moduleId: number;
}

export interface ReformPlanQuery extends PageQuery<'current' | 'size'> {
  status: ReformPlanState;
  productId?: Id;
  startTime?: string;
  endTime?: string;
}

export type OffcutState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAIT_APPROVAL' | 'WAIT_DISPATCH' | 'DISPATCHED' | 'CLOSED' | 'EXPIRED';

/** The data of an offcut reform, as they are entered. */
export interface OffcutEntry {
  offcutProductId?: Id;
  offcutProductName?: string;
  unitId?: Id;
  unitName?: string;
  unitType?: string;
  planReformQuantity?: Amount;
  reformProductId?: Id;
  reformProductName?: string;
  reformUnitId?: Id;
  reformUnitName?: string;
  reformUnitType?: string;
  planStorageQuantity?: Amount;
}

/** Makes another product from the stock of an offcut. */
export interface OffcutReform extends OffcutEntry, ReformDispatch {
  offcutProductReformId?: Id;
  status?: OffcutState;
  applySn?: string;
  approvalSn?: string;
  schedulingQuantity?: Amount;
  classifyId?: Id;
  reformGoodsId?: Id;
  reformSubjectId?: Id;
  bindingStock?: boolean | '';
  createDate?: WrittenDate;
  createUser?: string;
}

export interface OffcutQuery extends PageQuery<'current' | 'size'> {
  status: OffcutState;
  offcutProductId?: Id;
  startTime?: string;
  endTime?: string;
}

export type ReformVerdict = { approvalResult: 'AGREE' | 'DISAGREE' | 'REJECT'; approvalRemark: string };

/** Sends a reform to a line. Fields without a choice are empty texts. */
export interface LineDispatch {
  dispatchDate: string;
  quantity: Typed;
  prodLineId: Id;
  prodLineName: string;
  groupId: Id;
  groupName: string;
  departmentId: Id;
  departmentName: string;
  schedulingId: Id;
  schedulingName: string;
  startWorkTime: string;
  endWorkTime: string;
  warehouseId: Id;
  warehouseName: string;
}
