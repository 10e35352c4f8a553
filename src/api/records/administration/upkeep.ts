import type { Id } from '../../endpoint';
import type { OwnedRecord, Text } from './owned';

export type UpkeepWay = 'INSIDE' | 'OUT';

export type UpkeepState =
  | 'WAIT_SUBMIT'
  | 'ALREADY_REJECT'
  | 'WAIT'
  | 'WAITSUPERIOR'
  | 'APPROVE'
  | 'CANCEL'
  | 'UNDERWAY'
  | 'END'
  | 'SETTLEMENT';

/** Work on a building, which the company's own people or another company do. */
export interface Upkeep extends OwnedRecord<UpkeepState> {
  maintenanceId?: Id;
  requestNo?: Text;
  voucherNo?: Text;
  maintenanceWays?: UpkeepWay;
  assetsName?: Text;
  assetsNo?: Text;
  departmentId?: Id;
  departmentName?: Text;
  departmentType?: Text;
  maintenanceContent?: Text;
  maintenanceStartDate?: Text;
  maintenanceEndDate?: Text;
  budgetAmount?: number | Text;
  /** What its material came to. */
  receiveExpense?: number | Text;
  settlementAmount?: number | Text;
  implementUnitNo?: Id | null;
  implementUnit?: Text;
  invoicetype?: Text;
  taxRate?: number | null;
  /** Who is responsible for what others do. */
  employeeId?: Id | null;
  employeeName?: Text;
}

export type UpkeepEntry = Omit<Upkeep, keyof OwnedRecord<string> | 'requestNo' | 'voucherNo' | 'receiveExpense' | 'settlementAmount'> & {
  pageId: number;
};

export interface UpkeepNameQuery {
  maintenanceWays: UpkeepWay;
  insideMaintenanceStatus?: string;
  outMaintenanceStatus?: string;
  assetsName?: string;
}

/** Somebody of the staff who is sent to do the work. */
export interface Dispatched {
  employeeId?: Id;
  employeeName?: Text;
  departmentId?: Id;
  departmentName?: Text;
  maintenanceId?: Id;
}

/** Material that is asked for, as the server keeps it. */
export interface MaterialLine {
  classId?: Id;
  goodsName?: Text;
  brandId?: Id;
  brandName?: Text;
  gradeName?: Text;
  gradeId?: Id;
  stardName?: Text;
  modelName?: Text;
  modelId?: Id;
  colorId?: Id;
  colorName?: Text;
  specificationName?: Text;
  productName?: Text;
  unitName?: Text;
  unitId?: Id;
  productId?: Id;
  productCode?: Text;
  planNum?: number | string;
  productImg?: Text;
  unitType?: string;
  /** Issued, and brought back since. */
  outStorageNum?: number | null;
  backNum?: number | null;
}

/** A product that can be asked for. */
export interface UpkeepMaterial extends Omit<
  MaterialLine,
  'goodsName' | 'specificationName' | 'unitName' | 'unitId' | 'planNum' | 'productImg' | 'outStorageNum' | 'backNum'
> {
  className?: Text;
  baseUnitName?: Text;
  baseUnitId?: Id;
  pic1?: Text;
}

/** Material for work that is under way. */
export interface MaterialRequisition extends Pick<OwnedRecord<UpkeepState>, 'createUser' | 'createDate'> {
  receiveInfo?: { receiveId?: Id; planId?: Id; receiveNo?: Text; comeNo?: Text; status?: UpkeepState; deleteSign?: boolean | null } | null;
  goodsList?: MaterialLine[] | null;
}

export interface MaterialRequisitionEntry {
  receiveId?: Id;
  planId?: Id;
  pageId: number;
  comeNo: string;
  goodsInfoList: MaterialLine[];
}

export interface RequisitionQuery {
  status?: string;
  comeNo?: string;
  receiveId?: Id;
  receiveNo?: string;
}
