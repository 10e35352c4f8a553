import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

export type ProductionLineState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAIT_AUDIT' | 'ALREADY_RATIFY' | 'ALREADY_FAIL';

/** A class of goods that is made on a line, and its unit. */
export interface ProductionClass {
  classifyId?: Id;
  classifyName?: string;
  unitId?: Id;
  unitName?: string;
  unitType?: string;
}

/** A team that works on a line, with its department. */
export interface LineTeam {
  groupId?: Id;
  groupName?: string;
  departmentId?: Id;
  departmentName?: string;
}

export interface LineDevice {
  deviceId?: Id;
  deviceName?: string;
  deviceNum?: string;
  departmentId?: Id;
  departmentName?: string;
  departmentType?: string;
}

/** A device among the company's assets. */
export interface OwnedDevice {
  fixedId?: Id;
  assetsName?: string;
  assetsNo?: string;
  departmentId?: Id;
  departmentName?: string;
  departmentType?: string;
}

/** The data of a production line, as they are entered. */
export interface ProductionLineEntry {
  productionLineName?: string;
  productionClassifyId?: Id;
  productionClassifyName?: string;
  productionCapacity?: Amount;
  capacityUnitId?: Id;
  capacityUnit?: string;
  groups?: LineTeam[];
  devices?: LineDevice[];
}

export interface ProductionLine extends ProductionLineEntry {
  productionLineId?: Id;
  billNo?: string;
  approvalStatus?: ProductionLineState;
  /** The date of the approval. */
  businessTime?: WrittenDate;
  createDate?: WrittenDate;
  createUser?: string;
}

export interface ProductionLineApproval {
  idList: (Id | undefined)[];
  approvalResult: 'AGREE' | 'DISAGREE' | 'REJECT';
  approvalRemark: string;
}

/** Searches lines by the class of goods that they make, or by the team that works on them. */
export interface LineQuery {
  productionClassifyId?: Id;
  groupId?: Id;
}

export type LineJobState = 'WAIT_START' | 'UNDER_WAY' | 'FINISHED';

/** What a team makes on a line. */
export interface LineJob {
  manufactureId?: Id;
  manufactureSn?: string;
  productionLineId?: Id;
  productionLineName?: string;
  groupName?: string;
  departmentName?: string;
  schedulingName?: string;
  startWorkTime?: WrittenDate;
  endWorkTime?: WrittenDate;
  items?: { productName?: string; scheduleQuantity?: Amount; productionQuantity?: Amount; unitName?: string }[];
}

/** An alarm from a line's devices. */
export interface LineAlarm {
  alarmType?: string;
  alarmMessage?: string;
  alarmDate?: WrittenDate;
}
