import type { Id, PageQuery } from '@/api/endpoint';

type Text = string | null;

/** A product that is made of others, or that others are made of. */
export interface ReformProduct {
  productId?: Id;
  productCode?: Text;
  productName?: Text;
  classId?: Id | null;
  className?: Text;
  unitType?: Text;
  unitId?: Id | null;
  unitName?: Text;
  baseUnitId?: Id | null;
  baseUnitName?: Text;
  productLogo?: Text;
  primaryProduct?: Text;
}

/** One whose stock can be reformed: what has lain there for longer than was asked for. */
export interface AgedProduct extends ReformProduct {
  stockQuantity?: Id | null;
}

/** How much of an aged product is reformed. */
export interface ReformLine {
  productId?: Id;
  productName?: Text;
  quantity?: Id | null;
  /** For how many days it has lain there, at the least. */
  warehouseTime?: Id | null;
  unitName?: Text;
  bindingStock?: boolean | '' | null;
}

export interface ReformMaterial {
  productId?: Id;
  productName?: Text;
  quantity?: Id | null;
  unitName?: Text;
}

/** Where and by whom a reform is done. */
export interface ReformDispatch {
  dispatchDate?: Text;
  prodLineName?: Text;
  groupName?: Text;
  schedulingName?: Text;
  warehouseName?: Text;
}

export type ReformPlanState =
  | 'WAIT_SUBMIT'
  | 'ALREADY_REJECT'
  | 'PENDING_APPROVAL'
  | 'WAIT_DISPATCHED'
  | 'DISPATCHED'
  | 'CLOSED_CASE'
  | 'ALREADY_FAIL';

/** Has stock that has lain too long made into another product. */
export interface ReformPlan extends ReformProduct, ReformDispatch {
  orderProductReformPlanId?: Id;
  /** Of the order by which it is carried out. */
  orderProductReformId?: Id | null;
  status?: ReformPlanState;
  applyNo?: Text;
  billNo?: Text;
  /** "PDD": it comes from a schedule. */
  billType?: Text;
  reformSn?: Text;
  customerName?: Text;
  orderSn?: Text;
  orderDate?: Text;
  quantity?: Id | null;
  schedulingQuantity?: Id | null;
  inputQuantity?: Id | null;
  schedulingDate?: Text;
  planDeliveryDate?: Text;
  itemList?: ReformLine[] | null;
  materialList?: ReformMaterial[] | null;
  /** Some methods call them so. */
  materialItemList?: ReformMaterial[] | null;
  classifyAttributeId?: Id | null;
  classId?: Id | null;
  subjectId?: Id | null;
  createDate?: string | number | null;
  createUser?: string;
}

export interface ReformPlanEntry extends ReformProduct {
  quantity: string;
  itemDTOList: ReformLine[];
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

/** What is entered of an offcut reform. */
export interface OffcutEntry {
  offcutProductId?: Id;
  offcutProductName?: Text;
  unitId?: Id | null;
  unitName?: Text;
  unitType?: Text;
  planReformQuantity?: Id | null;
  reformProductId?: Id;
  reformProductName?: Text;
  reformUnitId?: Id | null;
  reformUnitName?: Text;
  reformUnitType?: Text;
  planStorageQuantity?: Id | null;
}

/** Has the stock of an offcut made into another product. */
export interface OffcutReform extends OffcutEntry, ReformDispatch {
  offcutProductReformId?: Id;
  status?: OffcutState;
  applySn?: Text;
  approvalSn?: Text;
  schedulingQuantity?: Id | null;
  classifyId?: Id | null;
  reformGoodsId?: Id | null;
  reformSubjectId?: Id | null;
  bindingStock?: boolean | '' | null;
  createDate?: string | number | null;
  createUser?: string;
}

export interface OffcutQuery extends PageQuery<'current' | 'size'> {
  status: OffcutState;
  offcutProductId?: Id;
  startTime?: string;
  endTime?: string;
}

export type ReformVerdict = { approvalResult: 'AGREE' | 'DISAGREE' | 'REJECT'; approvalRemark: string };

/** Sends a reform to a line. What nobody has chosen is an empty text. */
export interface LineDispatch {
  dispatchDate: string;
  quantity: string;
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
