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

/** A device in a list of choices. */
export interface MaintainedAsset extends Pick<Device, 'departmentId' | 'departmentName' | 'departmentType'> {
  assetsName?: string;
  assetsNo?: string;
  assetsImage?: string;
}

/** A device of a production line, in a list of choices. */
export interface LineMachine {
  deviceId?: Id;
  deviceName?: string;
  deviceNum?: string;
}

/** An employee who does the work. */
export interface Principal {
  employeeId?: Id;
  employeeName?: string;
}

/** The fields for work that another company does. */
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
  /** The remarks at the end of the work. `pictureUrl` has the stored paths of pictures. */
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
  /** How the repair was done. Only known when the work has ended. */
  repairMethod?: string;
  principals?: Principal[];
}

export type RepairWays = 'INSIDE_REPAIR' | 'OUT_REPAIR';

export type RepairState =
  /** A fault was only reported. */
  | 'REPORT'
  | 'WAIT_SUBMIT'
  | 'ALREADY_REJECT'
  | 'PENDING'
  /** The repair waits for staff. */
  | 'APPROVED'
  /** The work waits, is in progress, or has ended. */
  | 'WAIT'
  | 'UNDERWAY'
  | 'END'
  /** A repair by the company's own staff waits to be accepted, or was accepted. */
  | 'ACCEPTANCE'
  | 'FINISHED'
  /** A repair by another company was accepted, is being settled, or was settled. */
  | 'ACCEPTED'
  | 'SETTLE_PENDING'
  | 'SETTLEMENT'
  | 'CANCEL';

export interface Repair extends Work, FaultCause, Outsourced {
  repairId?: Id;
  /** The id in approvals. */
  id?: Id;
  repairNo?: string;
  reportNo?: string;
  repairWays?: RepairWays;
  repairStatus?: RepairState;
  repairStartDate?: WrittenDate;
  repairEndDate?: WrittenDate;
  comments?: string;
  /** 2: the repair comes from a record that already names the device. */
  preFlag?: number;
  arrRepairRecord?: RepairProject[];
  repairHitchReasonDescription?: string;
  acceptanceRemark?: string;
  repairExpense?: Amount;
  /** The repair was created in manufacturing. */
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

/** What is known about the fault when the work has ended. */
export type RepairResult = Pick<Repair, 'repairId' | 'repairHitchReasonDescription'> & FaultCause;

/** Decides on a reported fault: it is repaired, or nothing is done. */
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

/** Upkeep of a device: at set times, when it is needed, or by another company. Upkeep by another company has no type. */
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
  /** The work of the company's own staff. `arrMaintainRecord` is the work of another company. */
  arrMaintainProject?: UpkeepProject[];
  arrMaintainRecord?: UpkeepProject[];
  maintainExpense?: Amount;
  /** The reviewer's remarks. */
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

/** A repair or upkeep, as the staff who do the work see it. */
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

// Material for the work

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
