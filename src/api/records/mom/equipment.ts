import type { FaultCause, Repair, RepairProject } from '../equipment/maintenance';

/** A device of a production line. */
export interface LineDevice {
  equiName?: string | null;
  equiNo?: string | null;
}

/** Work that is planned before a device fails: a part is replaced, or something is maintained. */
export interface PreventiveOrder extends LineDevice {
  id?: string;
  equiComponentName?: string | null;
  lineMasterName?: string | null;
  /** Stored path. */
  prodLineImgUrl?: string | null;
  /** The order's number, by what is done. */
  replaceSn?: string | null;
  maintenanceNo?: string | null;
  /** How many such parts were replaced, of how many. */
  currentNum?: number | null;
  totalNum?: number | null;
  planDate?: string | null;
  endtime?: string | null;
  /** Overdue. */
  days?: number | null;
  equiMaintenanceMethod?: string | null;
  description?: string | null;
  pictureUrlList?: (string | null)[] | null;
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
  staffName?: string | null;
  /** Whoever that is, once it has been looked up. */
  staff?: { avatar?: string | null } | null;
  createDate?: string | null;
  lineMasterName?: string | null;
  overhaulNo?: string | null;
  resultType?: CheckResult | null;
  description?: string | null;
  pictureUrlList?: (string | null)[] | null;
}

export type CheckResult = 'NORMAL' | 'ABNORMAL';

export type OverhaulResult = OrderNote & { resultType: CheckResult };

export type SpotCheckState = 'WAIT_START' | 'END' | 'WAIT_SPOT';
export type SpotCheckMode = 'BEFORE' | 'DURING' | 'AFTER';

/** What belongs together is checked together, several times in a shift. */
export interface CheckClass {
  classId?: string;
  className?: string | null;
  maxPointCheckTotalNumber?: number | null;
  minNumberOfCheckedPoints?: number | null;
}

/** The checks of a device in a shift. */
export interface SpotCheck extends LineDevice {
  id?: string;
  lineMasterId?: string;
  lineMasterName?: string | null;
  schedulingId?: string;
  startWorkTime?: string | null;
  endWorkTime?: string | null;
  spotCheckMode?: SpotCheckMode | null;
  checkMsgDto?: CheckClass[] | null;
}

export interface SpotCheckItem {
  id?: string;
  checkTime?: string | null;
  checkName?: string | null;
  className?: string | null;
  project?: string | null;
  inspectionState?: CheckResult | null;
  spotCheckResult?: string | null;
  /** Stored paths. */
  pictureUrl?: (string | null)[] | null;
  spotCheckNo?: string | null;
}

export interface SpotCheckItemsAsked extends LineDevice {
  classId?: string;
  lineMasterId?: string;
  schedulingId?: string;
  spotCheckModeEnum?: SpotCheckMode | null;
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
  partsComponent?: string | null;
  mainComponent?: string | null;
  planQuantity?: number | null;
  unitName?: string | null;
}

/** A fault that was reported, and what has become of it. */
export interface EquipmentFault extends Repair {
  equiId?: string;
  lineMasterId?: string | number | null;
  handle?: FaultHandling | null;
  planPartsList?: PlannedPart[] | null;
}

export interface HandledFault extends FaultCause {
  repairId?: Repair['repairId'];
  handle: FaultHandling;
  mainComponentIdList?: string[];
  partsComponentIdList?: string[];
  repairStartDate?: string;
  repairEndDate?: string;
  arrRepairRecord?: RepairProject[];
  comments?: string;
}

/** A device as its code names it. */
export interface ScannedDevice {
  lineName?: string | null;
  lineId?: string | null;
  deviceCode?: { device?: { deviceName?: string | null; deviceNo?: string | null; deviceId?: string } | null } | null;
}
