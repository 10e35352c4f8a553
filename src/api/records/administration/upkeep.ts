import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { OwnedRecord } from './owned';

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
  requestNo?: string;
  voucherNo?: string;
  maintenanceWays?: UpkeepWay;
  assetsName?: string;
  assetsNo?: string;
  departmentId?: Id;
  departmentName?: string;
  departmentType?: string;
  maintenanceContent?: string;
  maintenanceStartDate?: WrittenDate;
  maintenanceEndDate?: WrittenDate;
  budgetAmount?: Amount;
  /** The cost of the material. */
  receiveExpense?: Amount;
  settlementAmount?: Amount;
  implementUnitNo?: Id;
  implementUnit?: string;
  invoicetype?: string;
  taxRate?: number;
  /** The employee who is responsible for the work of another company. */
  employeeId?: Id;
  employeeName?: string;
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

/** An employee who is sent to do the work. */
export interface Dispatched {
  employeeId?: Id;
  employeeName?: string;
  departmentId?: Id;
  departmentName?: string;
  maintenanceId?: Id;
}

/** Requested material, as the server stores it. */
export interface MaterialLine {
  classId?: Id;
  goodsName?: string;
  brandId?: Id;
  brandName?: string;
  gradeName?: string;
  gradeId?: Id;
  stardName?: string;
  modelName?: string;
  modelId?: Id;
  colorId?: Id;
  colorName?: string;
  specificationName?: string;
  productName?: string;
  unitName?: string;
  unitId?: Id;
  productId?: Id;
  productCode?: string;
  planNum?: Amount;
  productImg?: string;
  unitType?: string;
  /** The quantity that was issued. `backNum` is the quantity that was returned. */
  outStorageNum?: number;
  backNum?: number;
}

/** A product that can be requested as material. */
export interface UpkeepMaterial extends Omit<
  MaterialLine,
  'goodsName' | 'specificationName' | 'unitName' | 'unitId' | 'planNum' | 'productImg' | 'outStorageNum' | 'backNum'
> {
  className?: string;
  baseUnitName?: string;
  baseUnitId?: Id;
  pic1?: string;
}

/** A request for material for work in progress. */
export interface MaterialRequisition extends Pick<OwnedRecord<UpkeepState>, 'createUser' | 'createDate'> {
  receiveInfo?: { receiveId?: Id; planId?: Id; receiveNo?: string; comeNo?: string; status?: UpkeepState; deleteSign?: boolean };
  goodsList?: MaterialLine[];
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
