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
  /** The number of an order for a replacement. `maintenanceNo` is the number of an order for maintenance. */
  replaceSn?: string;
  maintenanceNo?: string;
  /** How many of these parts were replaced. `totalNum` is the number of all. */
  currentNum?: number;
  totalNum?: number;
  planDate?: WrittenDate;
  endtime?: WrittenDate;
  /** How many days the order is overdue. */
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
  /** The author's staff record. Only set after it was looked up. */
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

/** Checks that are done together, several times in a shift. */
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

/** The quantity of a part that one of a device's main components needs. */
export interface PlannedPart {
  partsComponentId?: string;
  partsComponent?: string;
  mainComponent?: string;
  planQuantity?: number;
  unitName?: string;
}

/** A reported fault, and what was done about it. */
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

/** A device, found by its code. */
export interface ScannedDevice {
  lineName?: string;
  lineId?: string;
  deviceCode?: { device?: { deviceName?: string; deviceNo?: string; deviceId?: string } };
}
