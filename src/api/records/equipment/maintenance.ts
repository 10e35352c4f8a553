import type { Id, PageQuery } from '@/api/endpoint';
import type { Amount } from '@/core/unit/money';
import type { WorkProduct } from '../production/rework';
import type { ApprovalFlags } from './bill';

type Text = string | null;

/** A device as records name it, with the department to which it belongs. */
export interface Device {
  equipmentName?: Text;
  equipmentNo?: Text;
  equipmentImage?: Text;
  departmentId?: Id | null;
  departmentName?: Text;
  departmentType?: Text;
}

/** A device as it is chosen. */
export interface MaintainedAsset extends Pick<Device, 'departmentId' | 'departmentName' | 'departmentType'> {
  assetsName?: Text;
  assetsNo?: Text;
  assetsImage?: Text;
}

/** The same on its production line. */
export interface LineMachine {
  deviceId?: Id;
  deviceName?: Text;
  deviceNum?: Text;
}

/** Somebody who does the work. */
export interface Principal {
  employeeId?: Id;
  employeeName?: Text;
}

/** Another company does the work. */
interface Outsourced {
  budgetAmount?: Amount;
  implementUint?: Text;
  implementUintNo?: Id | null;
  invoicetype?: Text;
  taxRate?: Amount;
}

interface Work extends Device, ApprovalFlags {
  applyNo?: Text;
  createDate?: Text;
  dispatchInfo?: { principals?: Principal[] | null } | null;
  /** What was said of the work at its end, with the stored paths of pictures. */
  description?: Text;
  pictureUrl?: (string | null)[] | null;
}

// Repairs

export interface FaultCause {
  repairHitchReason?: Text;
  repairHitchCode?: Text;
}

export interface RepairProject {
  repairRecordId?: Id;
  repairProjectId?: Id;
  repairContent?: Text;
  /** How it was done: known once the work has ended. */
  repairMethod?: Text;
  principals?: Principal[] | null;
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
  repairNo?: Text;
  reportNo?: Text;
  repairWays?: RepairWays;
  repairStatus?: RepairState;
  repairStartDate?: Text;
  repairEndDate?: Text;
  comments?: Text;
  /** 2: comes from a record that names the device already. */
  preFlag?: number | null;
  arrRepairRecord?: RepairProject[] | null;
  repairHitchReasonDescription?: Text;
  acceptanceRemark?: Text;
  repairExpense?: Amount;
  /** Manufacturing has made it. */
  _isFromMes?: boolean | null;
  lineId?: Id | null;
  lineName?: Text;
  errorInfo?: Text;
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
  comments?: Text;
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
  maintainContent?: Text;
  maintainMethod?: Text;
  principals?: Principal[] | null;
}

export type RegularState = 'WAIT' | 'UNDERWAY' | 'FINISH' | 'CANCEL';
export type IrregularState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'PENDING' | 'APPROVED' | 'DISPATCH' | 'UNDERWAY' | 'END' | 'CANCEL';
export type OutsourcedState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'PENDING' | 'WAIT' | 'UNDERWAY' | 'END' | 'SETTLEMENT' | 'CANCEL';

/** Upkeep of a device: at set times, when there is need of it, or by another company. The last has no type. */
export interface Upkeep extends Work, Outsourced, Principal {
  maintainInsideId?: Id;
  maintainForeignId?: Id;
  maintainNo?: Text;
  maintainType?: 'REGULAR' | 'WITHOUTDAY' | null;
  maintainRegularStatus?: RegularState;
  maintainInsideStatus?: IrregularState;
  maintainForeignStatus?: OutsourcedState;
  maintainStartDate?: Text;
  maintainEndDate?: Text;
  staffNo?: Text;
  /** Of our own work, and of that of others. */
  arrMaintainProject?: UpkeepProject[] | null;
  arrMaintainRecord?: UpkeepProject[] | null;
  maintainExpense?: Amount;
  /** What the reviewer has said. */
  reviewRemark?: Text;
  reviewDate?: Text;
  deleteSign?: boolean | null;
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
  label?: Text;
  productCode?: Text;
  regularSizeValue?: Text;
  receiveNum?: Amount;
}

export interface UseEntry {
  departmentId?: Id;
  departmentName?: Text;
  staffId?: Id;
  staffName?: Text;
  remark?: Text;
  goodsInfoList?: UsedGoods[] | null;
}

/** Goods that are requested for upkeep. */
export interface MaterialUse extends UseEntry, ApprovalFlags {
  receiveId?: Id;
  receiveInfo?: { receiveId?: Id } | null;
  receiveNo?: Text;
  status?: UseState;
  createUser?: Text;
  createDate?: Text;
  deleteSign?: boolean | null;
}
