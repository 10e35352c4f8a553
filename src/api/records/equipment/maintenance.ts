import type { WrittenDate } from '@/core/unit/dates';
import type { Id, PageQuery } from '@/api/endpoint';
import type { Amount } from '@/core/unit/money';
import type { WorkProduct } from '../production/rework';
import type { ApprovalFlags } from './bill';

/** A device as records name it, with the department to which it belongs. */
export interface Device {
  equipmentName?: string;
  equipmentNo?: string;
  equipmentImage?: string;
  departmentId?: Id;
  departmentName?: string;
  departmentType?: string;
}

/** A device as it is chosen. */
export interface MaintainedAsset extends Pick<Device, 'departmentId' | 'departmentName' | 'departmentType'> {
  assetsName?: string;
  assetsNo?: string;
  assetsImage?: string;
}

/** The same on its production line. */
export interface LineMachine {
  deviceId?: Id;
  deviceName?: string;
  deviceNum?: string;
}

/** Somebody who does the work. */
export interface Principal {
  employeeId?: Id;
  employeeName?: string;
}

/** Another company does the work. */
interface Outsourced {
  budgetAmount?: Amount;
  implementUint?: string;
  implementUintNo?: Id;
  invoicetype?: string;
  taxRate?: Amount;
}

interface Work extends Device, ApprovalFlags {
  applyNo?: string;
  createDate?: WrittenDate;
  dispatchInfo?: { principals?: Principal[] };
  /** What was said of the work at its end, with the stored paths of pictures. */
  description?: string;
  pictureUrl?: (string | null)[];
}

// Repairs

export interface FaultCause {
  repairHitchReason?: string;
  repairHitchCode?: string;
}

export interface RepairProject {
  repairRecordId?: Id;
  repairProjectId?: Id;
  repairContent?: string;
  /** How it was done: known once the work has ended. */
  repairMethod?: string;
  principals?: Principal[];
}

export type RepairWays = 'INSIDE_REPAIR' | 'OUT_REPAIR';

export type RepairState =
  /** Somebody has only reported a fault. */
  | 'REPORT'
  | 'WAIT_SUBMIT'
  | 'ALREADY_REJECT'
  | 'PENDING'
  /** Waits for people. */
  | 'APPROVED'
  /** The work waits, is being done, has ended. */
  | 'WAIT'
  | 'UNDERWAY'
  | 'END'
  /** Our own waits to be accepted, and was. */
  | 'ACCEPTANCE'
  | 'FINISHED'
  /** That of others was accepted, is being settled, and was. */
  | 'ACCEPTED'
  | 'SETTLE_PENDING'
  | 'SETTLEMENT'
  | 'CANCEL';

export interface Repair extends Work, FaultCause, Outsourced {
  repairId?: Id;
  /** By which approvals name it. */
  id?: Id;
  repairNo?: string;
  reportNo?: string;
  repairWays?: RepairWays;
  repairStatus?: RepairState;
  repairStartDate?: WrittenDate;
  repairEndDate?: WrittenDate;
  comments?: string;
  /** 2: comes from a record that names the device already. */
  preFlag?: number;
  arrRepairRecord?: RepairProject[];
  repairHitchReasonDescription?: string;
  acceptanceRemark?: string;
  repairExpense?: Amount;
  /** Manufacturing has made it. */
  _isFromMes?: boolean;
  lineId?: Id;
  lineName?: string;
  errorInfo?: string;
}

export type FaultReport = Pick<Repair, 'errorInfo' | 'lineId' | 'lineName' | 'equipmentName' | 'equipmentNo'>;

export interface RepairQuery extends Pick<Device, 'departmentId' | 'equipmentNo'> {
  repairWays: RepairWays;
  repairStatus: RepairState;
}

export interface RepairBody {
  repair: Omit<Repair, 'arrRepairRecord'>;
  arrRepairRecord: RepairProject[];
  pageId: number;
  comments?: string;
}

/** What is known of the fault once the work has ended. */
export type RepairResult = Pick<Repair, 'repairId' | 'repairHitchReasonDescription'> & FaultCause;

/** What becomes of a reported fault: a repair, or nothing. */
export interface ReportHandling extends Pick<Repair, 'repairId' | 'repairStartDate' | 'repairEndDate' | 'comments'> {
  handleFlag: boolean;
  arrRepairRecord: RepairProject[];
  pageId: number;
}

export interface RepairVerdict {
  ids: Repair['id'][];
  approvalOperate: 'Agree' | 'Refuse' | 'ALREADY_REJECT';
  approvalRemark: string;
}

// Upkeep

export interface UpkeepProject {
  maintainRecordId?: Id;
  maintainProjectId?: Id;
  maintainInsideId?: Id;
  maintainContent?: string;
  maintainMethod?: string;
  principals?: Principal[];
}

export type RegularState = 'WAIT' | 'UNDERWAY' | 'FINISH' | 'CANCEL';
export type IrregularState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'PENDING' | 'APPROVED' | 'DISPATCH' | 'UNDERWAY' | 'END' | 'CANCEL';
export type OutsourcedState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'PENDING' | 'WAIT' | 'UNDERWAY' | 'END' | 'SETTLEMENT' | 'CANCEL';

/** Upkeep of a device: at set times, when there is need of it, or by another company. The last has no type. */
export interface Upkeep extends Work, Outsourced, Principal {
  maintainInsideId?: Id;
  maintainForeignId?: Id;
  maintainNo?: string;
  maintainType?: 'REGULAR' | 'WITHOUTDAY';
  maintainRegularStatus?: RegularState;
  maintainInsideStatus?: IrregularState;
  maintainForeignStatus?: OutsourcedState;
  maintainStartDate?: WrittenDate;
  maintainEndDate?: WrittenDate;
  staffNo?: string;
  /** Of our own work, and of that of others. */
  arrMaintainProject?: UpkeepProject[];
  arrMaintainRecord?: UpkeepProject[];
  maintainExpense?: Amount;
  /** What the reviewer has said. */
  reviewRemark?: string;
  reviewDate?: WrittenDate;
  deleteSign?: boolean;
}

export type UpkeepId = Pick<Upkeep, 'maintainInsideId' | 'maintainForeignId'>;

export interface UpkeepQuery
  extends
    PageQuery<'pageIndex' | 'pageSize' | 'current' | 'size'>,
    Pick<Upkeep, 'maintainRegularStatus' | 'maintainInsideStatus' | 'maintainForeignStatus' | 'departmentId' | 'equipmentNo'> {
  maintainType?: 'REGULAR' | 'WITHOUTDAY';
}

export type UpkeepVerdict = UpkeepId & { flag: 0 | 1 | 2; approvalRemark: string };

// The work itself

/** A repair or upkeep, as those see it who do it. */
export type WorkTask = Omit<Repair & Upkeep, 'repairStatus' | 'maintainInsideStatus' | 'maintainForeignStatus'> & {
  [Status in 'repairStatus' | 'maintainInsideStatus' | 'maintainForeignStatus']?: TaskState;
};

export type TaskState = 'WAIT' | 'UNDERWAY' | 'END';
export type TaskId = Pick<WorkTask, 'repairId' | 'maintainInsideId' | 'maintainForeignId'>;

export interface TaskQuery extends Pick<Device, 'equipmentName'> {
  status: TaskState;
}

export interface EndedWork extends TaskId, Pick<WorkTask, 'description'> {
  pictureUrl?: string[];
  arrRepairRecord?: Pick<RepairProject, 'repairRecordId' | 'repairMethod' | 'principals'>[];
  arrMaintainRecord?: Pick<UpkeepProject, 'maintainRecordId' | 'maintainMethod' | 'principals'>[];
}

// What is used for it

export type UseState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAIT' | 'APPROVE' | 'CANCEL' | 'CLOSE';

export interface UsedGoods extends WorkProduct {
  label?: string;
  productCode?: string;
  regularSizeValue?: string;
  receiveNum?: Amount;
}

export interface UseEntry {
  departmentId?: Id;
  departmentName?: string;
  staffId?: Id;
  staffName?: string;
  remark?: string;
  goodsInfoList?: UsedGoods[];
}

/** Goods that are requested for upkeep. */
export interface MaterialUse extends UseEntry, ApprovalFlags {
  receiveId?: Id;
  receiveInfo?: Omit<MaterialUse, 'receiveInfo'>;
  receiveNo?: string;
  status?: UseState;
  createUser?: string;
  createDate?: WrittenDate;
  deleteSign?: boolean;
}
