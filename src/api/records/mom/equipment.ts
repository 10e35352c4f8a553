import type { Id } from '@/api/endpoint';
import type { WrittenDate } from '@/core/unit/dates';
import type { FaultCause, Repair, RepairProject } from '../equipment/maintenance';

/** A device of a production line. */
export interface LineDevice {
  equiName?: string;
  equiNo?: string;
}

/** Work that is planned before a device fails: a part is replaced, or something is maintained. */
export interface PreventiveOrder extends LineDevice {
  id?: string;
  equiComponentName?: string;
  lineMasterName?: string;
  /** Stored path. */
  prodLineImgUrl?: string;
  /** The order's number, by what is done. */
  replaceSn?: string;
  maintenanceNo?: string;
  /** How many such parts were replaced, of how many. */
  currentNum?: number;
  totalNum?: number;
  planDate?: WrittenDate;
  endtime?: WrittenDate;
  /** Overdue. */
  days?: number;
  equiMaintenanceMethod?: string;
  description?: string;
  pictureUrlList?: (string | null)[];
}

export interface OrderNote {
  id?: string;
  description: string;
  pictureUrlList: string[];
}

export type OverhaulState = 'WAIT_START' | 'UNDERWAY' | 'END';

export interface Overhaul extends LineDevice {
  id?: string;
  createUser?: string;
  staffName?: string;
  /** Whoever that is, once it has been looked up. */
  staff?: { avatar?: string };
  createDate?: WrittenDate;
  lineMasterName?: string;
  overhaulNo?: string;
  resultType?: CheckResult;
  description?: string;
  pictureUrlList?: (string | null)[];
}

export type CheckResult = 'NORMAL' | 'ABNORMAL';

export type OverhaulResult = OrderNote & { resultType: CheckResult };

export type SpotCheckState = 'WAIT_START' | 'END' | 'WAIT_SPOT';
export type SpotCheckMode = 'BEFORE' | 'DURING' | 'AFTER';

/** What belongs together is checked together, several times in a shift. */
export interface CheckClass {
  classId?: string;
  className?: string;
  maxPointCheckTotalNumber?: number;
  minNumberOfCheckedPoints?: number;
}

/** The checks of a device in a shift. */
export interface SpotCheck extends LineDevice {
  id?: string;
  lineMasterId?: string;
  lineMasterName?: string;
  schedulingId?: string;
  startWorkTime?: WrittenDate;
  endWorkTime?: WrittenDate;
  spotCheckMode?: SpotCheckMode;
  checkMsgDto?: CheckClass[];
}

export interface SpotCheckItem {
  id?: string;
  checkTime?: WrittenDate;
  checkName?: string;
  className?: string;
  project?: string;
  inspectionState?: CheckResult;
  spotCheckResult?: string;
  /** Stored paths. */
  pictureUrl?: (string | null)[];
  spotCheckNo?: string;
}

export interface SpotCheckItemsAsked extends LineDevice {
  classId?: string;
  lineMasterId?: string;
  schedulingId?: string;
  spotCheckModeEnum?: SpotCheckMode;
  spotCheckState: SpotCheckState;
  startTime?: string;
  endTime?: string;
}

export interface SpotCheckResult {
  ids: SpotCheckItem['id'][];
  pictureUrl: string[];
  inspectionState: CheckResult;
  spotCheckResult: string;
}

export type FaultHandling = 'MAINTENANCE_FREE' | 'EXTERNAL_MAINTENANCE' | 'INTERNAL_MAINTENANCE';

/** So much of a part is needed for one of a device's main components. */
export interface PlannedPart {
  partsComponentId?: string;
  partsComponent?: string;
  mainComponent?: string;
  planQuantity?: number;
  unitName?: string;
}

/** A fault that was reported, and what has become of it. */
export interface EquipmentFault extends Repair {
  equiId?: string;
  lineMasterId?: Id;
  handle?: FaultHandling;
  planPartsList?: PlannedPart[];
}

export interface HandledFault extends FaultCause {
  repairId?: Repair['repairId'];
  handle: FaultHandling;
  mainComponentIdList?: string[];
  partsComponentIdList?: string[];
  repairStartDate?: WrittenDate;
  repairEndDate?: WrittenDate;
  arrRepairRecord?: RepairProject[];
  comments?: string;
}

/** A device as its code names it. */
export interface ScannedDevice {
  lineName?: string;
  lineId?: string;
  deviceCode?: { device?: { deviceName?: string; deviceNo?: string; deviceId?: string } };
}
